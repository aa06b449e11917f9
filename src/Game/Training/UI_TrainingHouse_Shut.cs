/*
 * Tells when the next season starts and looks once a second until one runs, then closes itself and
 * enters the training house.
 */
namespace Hemline;

public partial class UI_TrainingHouse_Shut
{
    static string From => TrainingHouseManager.Next is { } season ? Texts.UI_Activity.From(Utility.SecondsToStart(season.StartTime)) : Texts.ActivityFinish;

    /// Whoever stands there when they open is the first.
    protected override async void OnOpen()
    {
        // Opened during a season, it doesn't enter by itself.
        if (TrainingHouseManager.IsSeason) return;
        while (!TrainingHouseManager.IsSeason) await Seconds(1);
        Close();
        TrainingHouseManager.Instance.Enter();
    }
}
