namespace Hemline;

/// A picture over the title, while it runs. The blocking kind stands alone and stays until its end.
[Table]
public sealed record LoginPopBaseInfoData(
    int ID, [Column("Type")] int PopType, int IsEnable, ulong StartTime, ulong EndTime, [Names("page")] string ImgPath)
{
    const int Blocking = 1;

    public bool IsBlocking => PopType == Blocking;

    /// Neither in its first second nor in its last.
    public bool Runs(ulong now) => StartTime < now && now < EndTime;

    /// Those that are switched on. Where a number is missing or can't be read, nobody knows when it would keep everybody out, so it doesn't.
    public static LoginPopBaseInfoData[] Read(string text)
    {
        var (file, rows) = (new CsvFile("notices.csv", text), new LoginPopBaseInfoTemplateDataSerializer());
        LoginPopBaseInfoData[] good = [.. from line in file.Lines() let notice = rows.FromCsv(line) where !line.HasFaults && notice.IsEnable != 0 select notice];
        return file.LacksColumns ? [] : good;
    }
}
