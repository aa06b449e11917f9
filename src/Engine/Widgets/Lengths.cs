namespace Hemline;

/// Where the lines of a list begin. Even ones are all as long as the first; uneven ones are guessed until they have been seen.
sealed class Lengths
{
    const float Rounding = 0.5f;

    readonly List<float> known = [];
    readonly List<float> starts = [0];
    float gap;
    int count;
    bool isUneven;

    public float? First { get; private set; }
    public float Step => First!.Value + gap;

    /// With a gap behind the last line.
    public float Total => isUneven ? starts[count] : count * Step;

    /// Some lines are of another length than was guessed.
    public bool HaveChanged { get; private set; }

    public void Set(int newCount, float first, float newGap, bool uneven)
    {
        if (First == first && (newCount, newGap, uneven) == (count, gap, isUneven)) return;
        (First, gap, isUneven) = (first, newGap, uneven);
        SetCount(newCount);
    }

    public void SetCount(int newCount)
    {
        count = newCount;
        if (isUneven) Update();
    }

    public float Of(int line) => isUneven ? known[line] : First!.Value;
    public float Start(int line) => isUneven ? starts[line] : line * Step;

    /// The line at that place. Before the first and behind the last one the lines go on.
    public int At(float place)
    {
        if (!isUneven) return (int)MathF.Floor(place / Step);
        var found = starts.BinarySearch(0, count, place, null);
        return Math.Max(0, found >= 0 ? found : ~found - 1);
    }

    public void Learn(int line, float length)
    {
        if (Math.Abs(known[line] - length) < Rounding) return;
        known[line] = length;
        HaveChanged = true;
    }

    public void Update()
    {
        HaveChanged = false;
        if (known.Count > count) known.RemoveRange(count, known.Count - count);
        while (known.Count < count) known.Add(First!.Value);
        starts.Clear();
        starts.Add(0);
        foreach (var length in known) starts.Add(starts[^1] + length + gap);
    }
}
