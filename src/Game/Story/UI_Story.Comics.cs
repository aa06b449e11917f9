/*
 * Keeps sheets by number from step to step: the first step that names a number makes its sheet,
 * and later ones find it again. Frames and texts become children of the sheet, so placing, scaling
 * or turning it carries them along, while a fade goes to each child. Movements are started but not
 * awaited, so these methods return while things still move.
 */
namespace Hemline;

// Panels: pictures and words that lie on one sheet, which moves, turns and fades as a whole.
public partial class UI_Story
{
    readonly Dictionary<int, Box> panels = [];

    /// The sheet of that number; an empty one if there is none yet.
    Box Panel(StoryStepData step)
    {
        var id = StoryCells.Int(step.Param1);
        if (panels.TryGetValue(id, out var panel)) return panel;
        controls.ComicAnchor.Add(panels[id] = panel = new() { Name = $"comic_{id}", At = At.Fill });
        return panel;
    }

    async Task LoadComic(StoryStepData step)
    {
        var path = Drawn(step.Param2);
        while (Pictures.Get(path) == null) await Seconds(0);

        // Place turns the second number over, as positions need, so the height is turned back
        // below: "800,600" is read as (800, -600) and gives a frame 600 high.
        var size = StoryCells.Place(step.Param3);
        var frame = new Box();
        Look.Dress(frame, "box", "storypanel");
        (frame.Width, frame.Height, frame.Opacity) = (size.X, -size.Y, StoryCells.Number(step.Param7));
        frame.Add(new Picture { At = At.Fill, Path = path, Fit = Fit.Cover });
        Panel(step).Add(frame);
        Put(Panel(step), step.Param4, step.Param5, step.Param6, opacity: null);
    }

    void MoveComic(StoryStepData step)
    {
        var (panel, to) = (Panel(step), StoryCells.Place(step.Param3));
        // An empty start leaves the sheet where it stands, but an empty target is read as 0,0.
        Put(panel, step.Param2, null, null, null);
        _ = Move(panel, to.X, to.Y, seconds: StoryCells.Number(step.Param4), ease: Ease.Linear);
    }

    void ScaleComic(StoryStepData step)
    {
        Put(Panel(step), null, step.Param2, null, null);
        _ = Move(Panel(step), scale: StoryCells.Scale(step.Param3), seconds: StoryCells.Number(step.Param4), ease: Ease.Linear);
    }

    void RotateComic(StoryStepData step)
    {
        Put(Panel(step), null, null, step.Param2, null);
        // Only the third number of the cell counts: "0,0,90" turns the sheet to -90.
        _ = Move(Panel(step), rotation: StoryCells.Turn(step.Param3), seconds: StoryCells.Number(step.Param4), ease: Ease.Linear);
    }

    /// What is laid on the sheet later keeps its own strength.
    void FadeComic(StoryStepData step)
    {
        foreach (var part in Panel(step).Children)
        {
            part.Opacity = StoryCells.Number(step.Param2);
            _ = Move(part, opacity: StoryCells.Number(step.Param3), seconds: StoryCells.Number(step.Param4), ease: Ease.Linear);
        }
    }

    void ShowComicText(StoryStepData step)
    {
        var text = new Text { Text = Localization.GetText(step.Param2 ?? ""), Opacity = 0 };
        Look.Dress(text, "text", "storycomic");
        Put(text, step.Param3, step.Param4, step.Param5, opacity: null);
        Panel(step).Add(text);
        _ = Move(text, opacity: 1, seconds: 3, ease: Ease.Linear);
    }

    void DeleteComic(StoryStepData step)
    {
        // The number goes with its sheet, so a later step that names it begins on an empty one.
        if (panels.Remove(StoryCells.Int(step.Param1), out var panel)) controls.ComicAnchor.Remove(panel);
    }
}
