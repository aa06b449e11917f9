namespace Hemline.GameServer;

public sealed partial class UserModule
{
    /// So long before it begins an event is announced.
    const ulong Ahead = 14 * Calendar.DaySeconds;

    /// What will be on is announced as something to come. Other news isn't news before its day.
    public Notice_Data[] getnotice() =>
    [
        .. from row in NoticeTemplate.All
           where world.Now < row.EndTime && (row.Type == NoticeEnum.Active || row.StartTime <= world.Now)
           select new Notice_Data(row.ID, TypeAt(row.Type, row.StartTime), row.Title, row.Content, row.Picture, row.Picture, row.Order, row.Jump, row.StartTime, row.EndTime, channel: []),
        .. from activity in ActivityMainTemplate.All
           where activity.Type is not (ActivityType.Gacha or ActivityType.Pray or ActivityType.WebURL) && activity.LastEnd < ActivityMainData.FarAway && activity.StartTime < world.Now + Ahead && world.Now < activity.LastEnd
           where player.HasHeardOf(activity)
           select Describe(activity),
    ];

    NoticeEnum TypeAt(NoticeEnum type, ulong start) => type == NoticeEnum.Active && world.Now < start ? NoticeEnum.Advance : type;

    /// An event hangs itself up, and leads to where it is; what begins next hangs highest. The Trunk says by itself what is in it.
    Notice_Data Describe(ActivityMainData activity) => new(
        activity.ID, TypeAt(NoticeEnum.Active, activity.StartTime), activity.TopicNameIndex, activity.HasDetails ? activity.ActivityDetailsNameIndex : activity.ActivityDescTextIndex,
        activity.BannerImagePath, activity.BannerImagePath, order: world.Now < activity.StartTime ? -(int)(activity.StartTime - world.Now) : 0,
        Notice_Data.JumpTo(activity), activity.StartTime, activity.LastEnd, channel: []);
}
