namespace Hemline;

public partial class UI_DiamondInvalidTime
{
    /// So many of them end within that many days.
    public sealed record LastDiamondData(int LastDate, int LastDiamondNum);

    LastDiamondData[] days = [];

    int Total => days.Sum(day => day.LastDiamondNum);

    protected override void OnOpening() => days =
    [
        .. from entry in ending
           where entry.t > (ulong)Clock.Now
           group entry.n by (int)((entry.t - (ulong)Clock.Now) / 86_400) into day
           orderby day.Key
           select new LastDiamondData(day.Key, day.Sum()),
    ];
}
