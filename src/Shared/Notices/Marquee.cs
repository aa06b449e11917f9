namespace Hemline;

/// A short announcement that passes over the screen, again and again while its time runs. Text is the key of a text, or the words themselves when it is urgent.
[Table("marquee.txt")]
public sealed record MarqueeData(
    int ID, string Text, int Interval, int ShowTime, ulong StartTime, ulong EndTime, [Since(1)] int FirstDay, [Since(1)] int LastDay,
    [Since(2), Blank, Names("activity.main")] int Closes)
{
    public (ulong Start, ulong End) Times => ActivityMainTemplate.GetData(Closes)?.LastDay ?? (StartTime, EndTime);

    /// What the town says to somebody new has its days; without them it is for everybody.
    public bool IsForDay(long day) => FirstDay == 0 || FirstDay <= day && day <= LastDay;
}

public sealed partial class MarqueeTemplate
{
    string? digest;

    [Sense]
    static void HaveOneTime(IWritten written)
    {
        foreach (var (row, line) in written.Rows<MarqueeData>())
            if (row.Closes != 0 && row.EndTime != 0) line.Blame("EndTime", $"event {row.Closes} says when it closes: leave the times empty");
            else if (row.Closes == 0 && row.EndTime == 0) line.Blame("EndTime", "nobody would see this: say until when, or which event closes");
    }

    /// The same on all servers that have the same rows.
    public static string Digest
    {
        get
        {
            var table = TableManager.Instance.GetTable<MarqueeTemplate>();
            return table.digest ??= Letter.Md5(string.Join(' ', table.Rows));
        }
    }
}

/// The same as it travels: seconds from one showing to the next, and seconds in which the text passes.
public sealed record SystemNoticeGetData(string info, int interval, int showtime, ulong starttime, ulong endtime);

public partial interface IHandler
{
    SystemNoticeGetData[] marqueeinfo();
}
