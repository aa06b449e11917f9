namespace Hemline;

public partial class UI_Compose
{
    readonly Workbench bench = new(
        from category in EquipItemTypeCategoryTemplate.Categories
        orderby category.SortId
        select new Drawer(category.Id, category.Name, category.Icon, () => WorkshopManager.Instance.GetBlueprints(category.EquipTypes)));

    CharacterModel model = null!;
    bool isSewing;

    public WorkRoom Room => controls.Room;

    protected override void RegisterEvents() => Listen(DressingEvents.Dress_Search_Event, controls.Room.Look);

    protected override void OnOpening() => model = Own(new CharacterModel(Player.Me.CurrentShowCharacter, canBeDressed: true));

    protected override void OnOpen()
    {
        if (held > 0) bench.Fetch(recipe => recipe.Id == held, targetCount, formDropWay);
        else if (templateID > 0) bench.Fetch(recipe => recipe.TargetEquip.TemplateID == templateID, targetCount, formDropWay);
        controls.Room.ShowChosen();
    }

    /// She finds everything as she left it.
    protected override void OnClose() => (held, targetCount, formDropWay) = (bench.Chosen?.Id ?? 0, bench.Count, bench.IsCountFixed);

    void Ask()
    {
        if (WorkshopManager.Lacks(bench.Chosen!, bench.Count)) return;
        UI_Compose_Confirm.Open(bench.Chosen!, bench.Count, Make);
    }

    async void Make()
    {
        var (recipe, num) = (bench.Chosen!, bench.Count);
        isSewing = true;
        try
        {
            await Call(Server.Work.combo(recipe.Id, num, discount: 0));
        }
        catch (Refused)
        {
            isSewing = false;
            return;
        }
        bench.SetCount(num);
        AudioManager.Instance.PlaySound("sound/effects/badge_sewn");
        await Seconds(WorkshopManager.WorkingTime);
        isSewing = false;
        UI_ComposeResult.Open(recipe.TargetEquip, num);
        if (checkTarget?.TellIfReached() == true) checkTarget = null;
    }
}
