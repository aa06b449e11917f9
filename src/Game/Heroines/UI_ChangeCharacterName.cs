namespace Hemline;

public partial class UI_ChangeCharacterName
{
    string name = "";

    Character Her => Player.Me.GetCharacter(id)!;

    protected override void OnOpening() => name = Naming.Cut(Her.Name);

    async void Rename()
    {
        var wanted = name.Trim();
        if (!Naming.IsAllowed(wanted, Her.Name)) return;

        await Call(SeedShopManager.Instance.GetModifyRoleName(id, wanted));
        MessageBox.ShowRoll(Texts.UI_ChangeCharacterName.Renamed(wanted));
        Leave();
    }

    /// To her profile, if the player came from there; otherwise she has just moved in.
    void Leave()
    {
        Close();
        if (!UIManager.IsOpen(nameof(UI_Doll_Info))) UI_CharacterShow.GoOn(id, storyAction);
    }
}
