namespace Hemline;

public partial class UI_Album_NPCInfo
{
    NPCProfile profile = null!;

    protected override void OnOpening() => profile = KnownPeople.ProfileOf(npc);
}
