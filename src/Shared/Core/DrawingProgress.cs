namespace Hemline;

/// How many pictures are drawn, and how many the game needs to begin.
public readonly record struct DrawingProgress(int Done, int First, int All)
{
    const string Word = "drawn";

    public static DrawingProgress? Read(string line) =>
        line.Split(' ') is [Word, var done, var first, var all] ? new(int.Parse(done), int.Parse(first), int.Parse(all)) : null;

    /// Of what the game needs to begin.
    public float Share => First == 0 ? 0 : Math.Min(1, (float)Done / First);

    public override string ToString() => $"{Word} {Done} {First} {All}";

    public void Show() => StatusLine.Show($"{Done:N0} of {All:N0} pictures drawn, only this once");
}
