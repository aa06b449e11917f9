/*
 * Dyes pieces at a Workbench, which looks for what is missing before the confirmation and sends
 * the dye and its count after it.
 */
namespace Hemline;

public partial class UI_Dyeing
{
    Workbench bench = null!;

    /// <summary>
    /// Null when nothing is chosen, as after a search that finds nothing.
    /// </summary>
    DyeingBlueprint? Dye => bench.Chosen as DyeingBlueprint;
    static string Saying => Localization.OneOf("Vat.", Calendar.Today((ulong)Clock.Now));

    protected override void RegisterEvents() => Listen(DressingEvents.Dress_Search_Event, controls.Room.Look);

    /// <summary>
    /// An order kept in left goes before the piece named on opening.
    /// </summary>
    protected override void OnOpening() =>
        bench = Own(new Workbench(Drawer.ForClothes(WorkshopManager.Instance.GetDyeingBlueprints), left ?? new(0, templateID, targetCount, formDropWay, checkTarget)));

    protected override void OnOpen() => controls.Room.ShowChosen();
    protected override void OnClose() => left = bench.Left;

    void Ask()
    {
        if (!bench.Lacks()) UI_DyeingConfirm.Open(bench.Chosen!, bench.Count, Dip);
    }

    void Dip() => bench.Make(async (dye, num) => (await Call(Server.Work.dye(dye, num))).new_equip, "dye_vat", made => UI_ComposeResult.Open(made));
}
