/*
 * Sews clothes at a Workbench with a drawer for each kind of clothes, from asking through
 * confirming to the result.
 */
namespace Hemline;

public partial class UI_Compose
{
    Workbench bench = null!;

    protected override void RegisterEvents() => Listen(DressingEvents.Dress_Search_Event, controls.Room.Look);

    /// <summary>
    /// An order kept in left goes first. Otherwise recipe 0 makes the bench look for the piece by
    /// templateID.
    /// </summary>
    protected override void OnOpening() =>
        bench = Own(new Workbench(Drawer.ForClothes(WorkshopManager.Instance.GetBlueprints), left ?? new(0, templateID, targetCount, formDropWay, checkTarget)));

    protected override void OnOpen() => controls.Room.ShowChosen();
    protected override void OnClose() => left = bench.Left;

    void Ask()
    {
        if (!bench.Lacks()) UI_Compose_Confirm.Open(bench.Chosen!, bench.Count, Sew);
    }

    /// <summary>
    /// The 1 says that the pattern takes half, as it stands at the moment of sending.
    /// </summary>
    void Sew() => bench.Make(
        async (pattern, num) => (await Call(Server.Work.combo(pattern, num, ActivityComposeManager.Instance.IsInActivityStatus(pattern) ? 1 : 0))).new_equip, "badge_sewn", made => UI_ComposeResult.Open(made));
}
