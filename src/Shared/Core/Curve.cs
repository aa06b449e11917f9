namespace Hemline;

/// Prices that rise: a few points, and straight lines between them.
public static class Curve
{
    /// Before the first point and after the last it stays level; 0 if there is none.
    public static int At(KeyValuePair<int, int>[] curve, int place)
    {
        KeyValuePair<int, int>[] points = [.. curve.OrderBy(point => point.Key)];
        var next = Array.FindIndex(points, point => point.Key > place);
        if (points.Length == 0) return 0;
        if (next < 0) return points[^1].Value;
        if (next == 0) return points[0].Value;

        var (from, to) = (points[next - 1], points[next]);
        var way = (float)(place - from.Key) / (to.Key - from.Key);
        return (int)(from.Value + (to.Value - from.Value) * way);
    }
}
