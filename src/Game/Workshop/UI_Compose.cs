namespace Hemline;

public partial class UI_Compose
{
    readonly Workbench bench = new(
        from category in EquipItemTypeCategoryTemplate.Categories
        orderby category.SortId
        select new Drawer(category.Name, category.Icon, () => WorkshopManager.Instance.GetBlueprints(category.EquipTypes)));

    CharacterModel model = null!;

    public WorkRoom Room => controls.Room;

    protected override void RegisterEvents() => Listen(DressingEvents.Dress_Search_Event, controls.Room.Look);

    protected override void OnOpening()
    {
        model = Own(new CharacterModel(Player.Me.CurrentShowCharacter, canBeDressed: true));
        bench.Fetch(held, templateID, targetCount, formDropWay);
    }

    protected override void OnOpen() => controls.Room.ShowChosen();

    /// She finds everything as she left it.
    protected override void OnClose() => (held, targetCount, formDropWay) = (bench.Held, bench.Count, bench.IsCountFixed);

    void Ask()
    {
        if (!bench.Lacks()) UI_Compose_Confirm.Open(bench.Chosen!, bench.Count, Sew);
    }

    async void Sew()
    {
        var made = await Call(bench.Make((pattern, num) => Server.Work.combo(pattern, num, ActivityComposeManager.Instance.IsInActivityStatus(pattern) ? 1 : 0), "badge_sewn"));
        UI_ComposeResult.Open(made.new_equip);
        if (checkTarget?.TellIfReached() == true) checkTarget = null;
    }
}
