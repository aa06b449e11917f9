namespace Hemline;

public partial class UI_PlayerView
{
    CharacterModel model = null!;

    protected override void OnOpening() => model = Own(new CharacterModel(CharacterManager.CreateCharacter(data.roleid, data.equips)));
}
