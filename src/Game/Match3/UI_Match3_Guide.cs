using SkiaSharp;

namespace Hemline;

public partial class UI_Match3_Guide
{
    const double Slides = 0.8, Looks = 0.05;
    const float Margin = 10, Enough = 900;

    /// The line that speaks of what is wanted, and of the moves for it.
    const int OfTheHead = 12;

    /// Where the finger points in the drawing of the hand.
    const float TipX = 64, TipY = 20;

    GuideInfo? step;
    SKRect lit;
    string line = "";
    bool isRead, isPutOff;

    bool IsBelow => lit.Top < Enough;

    protected override async void OnOpen()
    {
        foreach (var next in board.Game!.Layout.Guide)
        {
            // Her last move may have ended the game.
            if (board.Game.State != Match3GameState.Playing) break;
            Show(next);
            while (next.IsSwap ? !board.IsPlaying : !isRead) await Seconds(Looks);
            (step, board.Taught) = (null, []);
            while (board.IsPlaying) await Seconds(Looks);
        }
        Close();
    }

    protected override void OnClose()
    {
        board.Taught = null;
        board.AwaitMove();
        if (!isPutOff) UI_Match3_GameUI.GuideDoneEvent.Fire();
    }

    /// Back to the stairs. Whoever goes there is taught the next time.
    void GoBack()
    {
        isPutOff = true;
        UIManager.GetUI<UI_Match3_GameUI>()?.Leave();
    }

    void Show(GuideInfo next)
    {
        (step, isRead, board.Taught) = (next, false, next.Cells);
        lit = next.IsSwap ? SKRect.Inflate(board.PlaceOf(next.Cells), Margin, Margin)
            : next.NpcKey == OfTheHead && WidgetPath.Find("UI_Match3_GameUI/Head", out _) is { } head ? SKRect.Inflate(head.PlaceOnScreen, Margin, Margin)
            : default;
        line = Localization.GetText($"Match3NpcGuide.{next.NpcKey}");
        if (next.IsSwap) Point(next);
    }

    /// From the one piece to the other, again and again.
    async void Point(GuideInfo shown)
    {
        var (from, to) = (board.PlaceOf(shown.Cells[0]), board.PlaceOf(shown.Cells[1]));
        while (step == shown)
        {
            (controls.HandIcon.OffsetX, controls.HandIcon.OffsetY) = (from.MidX - TipX, from.MidY - TipY);
            await Move(controls.HandIcon, to.MidX - TipX, to.MidY - TipY, seconds: Slides);
        }
    }
}
