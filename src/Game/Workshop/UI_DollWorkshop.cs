/*
 * Makes dolls at a Workbench whose drawers each belong to one heroine, and turns away a doll that
 * she owns already.
 */
namespace Hemline;

public partial class UI_DollWorkshop
{
    Workbench bench = null!;

    /// One for each heroine.
    static IEnumerable<Drawer> Drawers =>
        from heroine in CharacterTemplate.All
        select new Drawer(Localization.GetText(heroine.NameIndex), "doll", () => WorkshopManager.Instance.GetBlueprints_Wawa(heroine.Id), heroine.Icon);

    protected override void RegisterEvents() => Listen(DressingEvents.Dress_Search_Event, controls.Room.Look);

    /// <summary>
    /// No count is given, so a new order is for one and isn't fixed.
    /// </summary>
    protected override void OnOpening() => bench = Own(new Workbench(Drawers, left ?? new(0, templateID, Target: checkTarget)));
    protected override void OnOpen() => controls.Room.ShowChosen();
    protected override void OnClose() => left = bench.Left;

    void Ask()
    {
        // Something must be chosen by now. An owned doll ends it here, before the bench looks for
        // missing materials.
        if (bench.Chosen!.Owned > 0) MessageBox.ShowRoll(Texts.UI_DollWorkShop.HaveThisDoll);
        else if (!bench.Lacks()) UI_DollWorkshop_Confirm.Open(bench.Chosen!, Sew);
    }

    void Sew() => bench.Make(async (pattern, num) => (await Call(Server.Work.combo_wawa(pattern, num))).new_equip, "badge_sewn", made => UI_DollWorkshopResult.Open(made));
}
