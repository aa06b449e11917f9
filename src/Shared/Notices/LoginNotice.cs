namespace Hemline;

/// A picture over the title, while it runs. The blocking kind stands alone and stays until its end. One that tells of an event's last day names that in Closes, and has no times.
[Table]
public sealed record LoginPopBaseInfoData(
    int ID, [Column("Type")] int PopType, int IsEnable, ulong StartTime, ulong EndTime, [Names("page")] string ImgPath,
    [Spare, Blank, Names("activity.main")] int Closes)
{
    const int Blocking = 1;

    /// Nobody mends for longer. Whoever doesn't know the end writes one that is far away.
    const ulong Longest = 30 * Calendar.DaySeconds;

    public bool IsBlocking => PopType == Blocking;

    /// A wrong digit in one of its times would keep everybody out for months.
    bool IsTooLong => IsBlocking && EndTime < ActivityMainData.FarAway && EndTime > StartTime + Longest;

    /// Neither in its first second nor in its last. The event may have come round since.
    public bool Runs(ulong now) => Closes == 0 ? IsWithin((StartTime, EndTime), now)
        : ActivityMainTemplate.All.Any(activity => Edition.First(activity.ID) == Closes && IsWithin(activity.LastDay, now));

    static bool IsWithin((ulong Start, ulong End) times, ulong now) => times.Start < now && now < times.End;

    /// Those that are switched on. Where a number is missing or can't be read, nobody knows when it would keep everybody out, so it doesn't.
    public static LoginPopBaseInfoData[] Read(string text)
    {
        var (file, rows) = (new CsvFile("notices.csv", text), new LoginPopBaseInfoTemplateDataSerializer());
        LoginPopBaseInfoData[] good = [.. from line in file.Lines() let notice = Read(line, rows) where !line.HasFaults && notice.IsEnable != 0 select rows.Dated(notice, Calendar.Here)];
        return file.LacksColumns ? [] : good;
    }

    public static LoginPopBaseInfoData Read(CsvLine line, LoginPopBaseInfoTemplateDataSerializer rows)
    {
        var notice = rows.FromCsv(line);
        if (notice.IsTooLong) line.Blame("EndTime", $"this would keep everybody out for {(notice.EndTime - notice.StartTime) / Calendar.DaySeconds} days");
        if (notice.Closes != 0 && (notice.IsBlocking || notice.EndTime != 0)) line.Blame("Closes", $"event {notice.Closes} says when it closes: write 0 as the times, and keep nobody out for it");
        return notice;
    }
}
