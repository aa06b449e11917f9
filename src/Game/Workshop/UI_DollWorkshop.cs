namespace Hemline;

public partial class UI_DollWorkshop
{
    readonly Workbench bench = new(
        from heroine in CharacterTemplate.All
        select new Drawer(Localization.GetText(heroine.NameIndex), "doll", () => WorkshopManager.Instance.GetBlueprints_Wawa(heroine.Id), heroine.Icon));

    CharacterModel model = null!;

    public WorkRoom Room => controls.Room;

    protected override void RegisterEvents() => Listen(DressingEvents.Dress_Search_Event, controls.Room.Look);

    protected override void OnOpening()
    {
        model = Own(new CharacterModel(Player.Me.CurrentShowCharacter, canBeDressed: true));
        bench.Fetch(held, templateID);
    }

    protected override void OnOpen() => controls.Room.ShowChosen();

    /// She finds everything as she left it.
    protected override void OnClose() => held = bench.Held;

    void Ask()
    {
        if (bench.Chosen!.Owned > 0) MessageBox.ShowRoll(Texts.UI_DollWorkShop.HaveThisDoll);
        else if (!bench.Lacks()) UI_DollWorkshop_Confirm.Open(bench.Chosen!, Sew);
    }

    async void Sew()
    {
        var made = await Call(bench.Make((pattern, num) => Server.Work.combo_wawa(pattern, num), "badge_sewn"));
        UI_DollWorkshopResult.Open(made.new_equip);
        if (checkTarget?.TellIfReached() == true) checkTarget = null;
    }
}
