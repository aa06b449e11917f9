namespace Hemline;

public partial class UI_Album_NPCInfo
{
    NPCProfile profile = null!;

    /// She is small, so one sees her from nearby, and where she sits during contests.
    bool IsQuorum => profile.NpcPrefab == "heroine/cast/quorum";

    protected override void OnOpening() => profile = KnownPeople.ProfileOf(npc);
}
