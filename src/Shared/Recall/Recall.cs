namespace Hemline;

/// What awaits whoever has been away for long: a gift, missions for each day, and who hands them out.
[Table("activity.backflow.txt", Name = "RecallGiftRewardTemplate")]
public sealed record RecallGiftRewardTemplateData(
    int ID, [Names("activity.main")] int ActivityID, [Filled] TemplateIDCount[] Rewards, string Missionlists, [Names("picture")] string BgImgPath,
    [Names("picture")] string RewardImgPath, [Names("picture")] string[] MissionImgPath, [Names("picture")] string ShopDiscountImg)
{
    /// By day, the first day first.
    public int[][] Days { get; } = [.. Missionlists.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(day => day.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Cells.Parse<int>).ToArray())];
}

public sealed partial class RecallGiftRewardTemplate
{
    public static RecallGiftRewardTemplateData? GetDataByActivityID(int activity) => All.FirstOrDefault(row => row.ActivityID == activity);

    [Sense]
    static void BelongsToARecall(IWritten written)
    {
        ActivityMainTemplate.HaveTheirOwn<RecallGiftRewardTemplateData>(written, "ActivityID", ActivityType.Recall);
        foreach (var (activity, line) in written.Rows<ActivityMainData>().Where(read => read.Row.Type == ActivityType.Recall)) written.MustBe("stage", activity.Param2.Split(';')[^1], line, "Param2");
    }
}

/// Her own days: DayNum is the one on which she is, and both ends of them count. GiftRewardStatus is 1 once she has had the gift.
/// MissionDataDic: by the activity's number, "_" and the day.
public sealed record RecallData(
    int ActivityID, int GiftRewardStatus, Dictionary<string, MissionData[]> MissionDataDic, int DayNum, ShopData[] ShopDataArray, ulong StartTime, ulong EndTime);

public sealed record GetBaseRewardData(int GiftRewardStatus) : Reply;

public partial interface IActivity
{
    GetBaseRewardData getBaseReward(int id);
}
