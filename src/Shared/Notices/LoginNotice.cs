namespace Hemline;

/// A picture over the title, while it runs. The blocking kind stands alone and stays until its end.
[Table]
public sealed record LoginPopBaseInfoData(
    int ID, [Column("Type")] int PopType, int IsEnable, ulong StartTime, ulong EndTime, string ImgPath)
{
    const int Blocking = 1;

    public bool IsBlocking => PopType == Blocking;

    /// Neither in its first second nor in its last.
    public bool Runs(ulong now) => StartTime < now && now < EndTime;

    /// Those that are switched on. A cell that can't be read counts as 0.
    public static LoginPopBaseInfoData[] Read(string text)
    {
        var rows = new LoginPopBaseInfoTemplateDataSerializer();
        return [.. new CsvFile("notices.csv", text).Lines().Select(rows.FromCsv).Where(notice => notice.IsEnable != 0)];
    }
}
