using SkiaSharp;

namespace Hemline;

/// One goal as its counter shows it.
public sealed record GoalShown(TargetType Type, int Left)
{
    public string Picture => Board.PictureOf(Type);
}

public partial class UI_Match3_GameUI
{
    const int LastNote = 5;
    const double PraiseLasts = 1;

    static readonly string[] praises = ["", "Yeah", "Good", "Great", "Fantastic"];

    GameBoard board = null!;
    GoalShown[] goals = [];
    int[] starScores = [];
    int moves, score;
    bool isBonus;
    string praise = "";

    int ThreeStars => starScores[^1];

    float PlaceOf(int star) => 640f * starScores[star] / ThreeStars - 44;
    string StarIcon(int star) => score >= starScores[star] ? "star-full" : "star";

    protected override void OnOpening()
    {
        UI_Scene.Change_Scene_Background_Event.Fire(controls.BackgroundPath);
        var layout = new BoardLayout(LevelTemplate.Row(level));
        board = new(layout, seed != 0 ? seed : layout.Seed != 0 ? layout.Seed : Random.Shared.Next());
        (moves, starScores) = (board.MovesLeft, layout.StarScores);
        goals = [.. board.Targets.Select(target => new GoalShown(target.Type, target.Left))];
        (controls.Board.Swapped, controls.Board.Cued, controls.Board.CounterOf) = (Swap, Answer, CounterOf);
    }

    void Swap(int from, int to) => controls.Board.Play(board.Swap(from, to));

    SKPoint CounterOf(TargetType? type)
    {
        var index = Array.FindIndex(goals, goal => goal.Type == type);
        var place = (index < 0 ? null : controls.TargetList.RowOf(index)?.Root)?.PlaceOnScreen ?? controls.Moves.PlaceOnScreen;
        return new(place.MidX, place.Top + 44);
    }

    /// What the board plays is also counted and heard.
    void Answer(Cue cue)
    {
        switch (cue.Kind)
        {
            case CueKind.Moves: moves = cue.Value; break;
            case CueKind.Score: score = cue.Value; break;
            case CueKind.Count:
                goals = [.. goals.Select(goal => (int)goal.Type == cue.To ? goal with { Left = cue.Value } : goal)];
                if (cue.Value == 0) Sound("goal");
                break;
            case CueKind.Move when cue.Piece != 0: Sound("swap"); break;
            case CueKind.Combo: Sound($"match_{Math.Min(LastNote, cue.Value)}"); break;
            case CueKind.Create when cue.Seconds > 0: Sound("special"); break;
            case CueKind.Beam or CueKind.Blast or CueKind.Lightning: Sound("blast"); break;
            case CueKind.TakeWing: Sound("piece_fly"); break;
            case CueKind.Layer: Sound(Array.Find(CellLayer.All, layer => (int)layer.Bit == cue.To)?.Sound ?? ""); break;
            case CueKind.Bonus: isBonus = true; break;
            case CueKind.Praise: Praise(praises[cue.Value]); break;
            case CueKind.NoMoreMatch: Praise("NoMoreMatch"); break;
            case CueKind.Win or CueKind.Lose:
                isBonus = false;
                praise = cue.Kind == CueKind.Win ? Texts.UI_Match3_GameUI.Win : Texts.UI_Match3_GameUI.Lose;
                break;
        }
    }

    static void Sound(string name)
    {
        if (name != "") AudioManager.Instance.PlaySound("sound/effects/" + name, notWithin: 0.2);
    }

    async void Praise(string key)
    {
        praise = Localization.GetText("UI_Match3_GameUI." + key);
        await Seconds(PraiseLasts);
        if (board.State == Match3GameState.Playing) praise = "";
    }
}
