/*
 * Tells how a stop on the map is drawn, from its stage and the window's state.
 */
namespace Hemline;

public partial class StageStops_StageList_Item
{
    /// <summary>
    /// The grade's number is the index, so the order here must match StagePingjia.
    /// </summary>
    static readonly string[] rosettes = ["icons/marks/rosette-c", "icons/marks/rosette-a", "icons/marks/rosette-s", "icons/marks/rosette-ss"];

    public static string RosetteOf(StagePingjia grade) => rosettes[(int)grade];

    string Rosette => RosetteOf(stage.Status?.pingjia ?? StagePingjia.F);
    bool IsNext => !stage.IsCompleted || stage == window.stages[^1];
    bool HasHer => window.her == stage.StageInfo.MapPosition;
    bool IsChosen => window.chosen == stage.ID && stage.IsCompleted;
}
