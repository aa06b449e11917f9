using System.Diagnostics;
using SkiaSharp;

namespace Hemline.Bench;

/// The lobby of the Trunk, page by page, and how soon its light is there after a tap, in a real window at a server of its own.
static class Trunk
{
    const int SecondBottom = 3;

    public static int Measure() => Dressing.AtHome(window =>
    {
        Console.WriteLine($"on this machine the graphics card takes a plain picture of the whole window in {HandOver(window):F0} ms");
        for (var visit = 1; visit <= 2; visit++)
        {
            var clock = Stopwatch.StartNew();
            UI_Gacha.Open(GachaID: SecondBottom);
            Dressing.Until(window, () => UIManager.GetUI<UI_Gacha>()?.Root?.Find("MainPanel") is { IsSeen: true } && !Pointer.IsBlocked);
            Dressing.Tell($"visit {visit}: the lobby takes touches after {clock.Elapsed.TotalSeconds:F2} s");
            Dressing.Until(window, () => false, seconds: 1);
            Dressing.Tell("  it rests");
            for (var page = 1; page < GachaManager.Instance.GetGachaData().Length; page++)
            {
                Dressing.Press(UIManager.GetUI<UI_Gacha>()!.Root.Find("RightArrowBtn")!);
                Dressing.Until(window, () => false, seconds: 0.8);
                Dressing.Tell($"  page {page + 1}");
            }
            UI_Gacha.Open(GachaID: SecondBottom);
            Dressing.Until(window, () => false, seconds: 1);
            clock.Restart();
            var pool = GachaManager.Instance.GetGachaData(SecondBottom)!;
            GachaManager.Instance.Draw(pool, isTen: true, pool.IsTenFree);
            Dressing.Until(window, () => UIManager.GetUI<UI_GachaTenDraw>()?.Root?.Find("Trunk") is { IsSeen: true });
            Dressing.Tell($"  ten drawn: the Trunk is there after {clock.Elapsed.TotalSeconds:F2} s");
            Dressing.Until(window, () => false, seconds: 8);
            Dressing.Tell("  it opens");
            UIManager.Close(nameof(UI_GachaTenDraw));
            UIManager.Return();
            Dressing.Until(window, () => UIManager.Scene == "MainCity" && !Pointer.IsBlocked);
        }
    });

    /// The least that a new page can cost. Where the processor does the card's work, that is most of a frame.
    static double HandOver(NativeWindow window)
    {
        const int Tries = 9;
        var times = new double[Tries];
        // None gets the memory of the one before.
        var pictures = new SKImage[Tries];
        for (var i = 0; i < Tries; i++)
        {
            using var surface = SKSurface.Create(new SKImageInfo(720, 1280));
            surface.Canvas.Clear(SKColors.White);
            var picture = pictures[i] = surface.Snapshot();
            var start = ThisThread.Worked;
            Painter.DrawImage(window.Canvas, picture, SKRect.Create(720, 1280));
            window.Show();
            times[i] = ThisThread.Worked - start;
        }
        foreach (var picture in pictures) picture.Dispose();
        return times.Order().ElementAt(Tries / 2);
    }
}
