namespace Hemline;

/// A picture over the title, while it runs. The blocking kind stands alone and stays until its end.
[Table]
public sealed record LoginPopBaseInfoData(
    int ID, [Column("Type")] int PopType, int IsEnable, ulong StartTime, ulong EndTime, [Names("page")] string ImgPath)
{
    const int Blocking = 1;

    /// Nobody mends for longer. Whoever doesn't know the end writes one that is far away.
    const ulong Longest = 30 * Calendar.DaySeconds;

    public bool IsBlocking => PopType == Blocking;

    /// A wrong digit in one of its times would keep everybody out for months.
    bool IsTooLong => IsBlocking && EndTime < ActivityMainData.FarAway && EndTime > StartTime + Longest;

    /// Neither in its first second nor in its last.
    public bool Runs(ulong now) => StartTime < now && now < EndTime;

    /// Those that are switched on. Where a number is missing or can't be read, nobody knows when it would keep everybody out, so it doesn't.
    public static LoginPopBaseInfoData[] Read(string text)
    {
        var (file, rows) = (new CsvFile("notices.csv", text), new LoginPopBaseInfoTemplateDataSerializer());
        LoginPopBaseInfoData[] good = [.. from line in file.Lines() let notice = Read(line, rows) where !line.HasFaults && notice.IsEnable != 0 select notice];
        return file.LacksColumns ? [] : good;
    }

    public static LoginPopBaseInfoData Read(CsvLine line, LoginPopBaseInfoTemplateDataSerializer rows)
    {
        var notice = rows.FromCsv(line);
        if (notice.IsTooLong) line.Blame("EndTime", $"this would keep everybody out for {(notice.EndTime - notice.StartTime) / Calendar.DaySeconds} days");
        return notice;
    }
}
