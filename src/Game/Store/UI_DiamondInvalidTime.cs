/*
 * Lists how many diamonds end within how many days, soonest first.
 */
namespace Hemline;

public partial class UI_DiamondInvalidTime
{
    /// So many of them end within that many days.
    public sealed record LastDiamondData(int LastDate, int LastDiamondNum);

    LastDiamondData[] days = [];

    public static string Within(int days) => days switch
    {
        0 => Texts.UI_DiamondInvalidTime.Today,
        1 => Texts.UI_DiamondInvalidTime.Tomorrow,
        _ => Texts.UI_DiamondInvalidTime.Days(days),
    };

    int Total => days.Sum(day => day.LastDiamondNum);

    /// <summary>
    /// Entries already over go first, as the unsigned subtraction would wrap around. Days are full
    /// 86,400 seconds from now: 3,600 seconds left count as 0, 90,000 as 1.
    /// </summary>
    protected override void OnOpening() => days =
    [
        .. from entry in ending
           where entry.t > (ulong)Clock.Now
           group entry.n by (int)((entry.t - (ulong)Clock.Now) / 86_400) into day
           orderby day.Key
           select new LastDiamondData(day.Key, day.Sum()),
    ];
}
