/*
 * Drives the real game through three contests in the window that Dressing.AtHome sets up. Each one
 * dresses the heroine, presses Start, times the wait until HasBegun, watches part of a round and
 * goes back to the city. Dressing.Tell empties the list of frames, so each printed line covers the
 * stretch since the one before.
 */
using System.Diagnostics;

namespace Hemline.Bench;

/// How long a player waits for the first round of a contest once she has pressed Start, in a real window at a server of its own.
static class Contests
{
    const int FirstStage = 1010101;

    public static int Measure() => Dressing.AtHome(window =>
    {
        for (var contest = 1; contest <= 3; contest++)
        {
            UI_StageChangeEquip.Open(FirstStage);
            Dressing.Until(window, () => UIManager.IsOpen(nameof(UI_EquipList)) && !Pointer.IsBlocked);
            // Recommended pieces that she doesn't own are skipped.
            foreach (var id in StageTemplate.Row(FirstStage).A_RecommendEquips)
                if (EquipItemManager.Instance.GetItems().FirstOrDefault(equip => equip.TemplateID == id) is { } piece)
                    DressingEvents.Equip_On_Event.Fire(new(window, Player.Me.CurrentShowCharacter.Id, piece));
            Dressing.Until(window, () => false, seconds: 1);
            Dressing.Tell($"contest {contest}: the dressing room");

            // Until looks once per frame, so the time is exact to about a frame.
            var clock = Stopwatch.StartNew();
            Dressing.Press(UIManager.GetUI<UI_StageChangeEquip>()!.Root.Find("BtnStartFight")!);
            Dressing.Until(window, HasBegun);
            Dressing.Tell($"  the first round begins after {clock.Elapsed.TotalSeconds:F2} s");
            Dressing.Until(window, () => false, seconds: 5.5);
            Dressing.Tell("  a round");
            // The first return leaves the fight, the second the screen before it; the next contest
            // has to start from the city.
            UIManager.Return();
            Dressing.Until(window, () => !UIManager.IsOpen(nameof(UI_NewFight)) && !Pointer.IsBlocked);
            UIManager.Return();
            Dressing.Until(window, () => UIManager.Scene == "MainCity" && !Pointer.IsBlocked);
        }
    });

    /// <summary>
    /// False as long as the window, its root or the widget is missing, so it can be asked from the
    /// first frame on.
    /// </summary>
    static bool HasBegun() => UIManager.GetUI<UI_NewFight>()?.Root?.Find("MainAttribute") is { IsSeen: true };
}
