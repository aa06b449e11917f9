namespace Hemline;

public partial class UI_Dyeing
{
    const int Sayings = 6;

    readonly Workbench bench = new(
        from category in EquipItemTypeCategoryTemplate.Categories
        orderby category.SortId
        select new Drawer(category.Name, category.Icon, () => WorkshopManager.Instance.GetDyeingBlueprints(category.EquipTypes)));

    CharacterModel model = null!;
    string saying = "";

    public WorkRoom Room => controls.Room;
    DyeingBlueprint? Dye => bench.Chosen as DyeingBlueprint;

    protected override void RegisterEvents() => Listen(DressingEvents.Dress_Search_Event, controls.Room.Look);

    protected override void OnOpening()
    {
        model = Own(new CharacterModel(Player.Me.CurrentShowCharacter, canBeDressed: true));
        bench.Fetch(held, templateID, targetCount, formDropWay);
        saying = Localization.GetText($"Vat.{1 + Calendar.Today((ulong)Clock.Now) % Sayings}");
    }

    protected override void OnOpen() => controls.Room.ShowChosen();

    /// She finds everything as she left it.
    protected override void OnClose() => (held, targetCount, formDropWay) = (bench.Held, bench.Count, bench.IsCountFixed);

    void Ask()
    {
        if (!bench.Lacks()) UI_DyeingConfirm.Open(bench.Chosen!, bench.Count, Dip);
    }

    async void Dip()
    {
        var made = await Call(bench.Make((dye, num) => Server.Work.dye(dye, num), "dye_vat"));
        UI_ComposeResult.Open(made.new_equip);
        if (checkTarget?.TellIfReached() == true) checkTarget = null;
    }
}
