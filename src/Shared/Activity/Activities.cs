using System.Numerics;

namespace Hemline;

public enum ActivityType
{
    Dance = 1, Stage, ActivitySignIn, FirstBuy, TotalPay, Gacha, WebURL, JumpOnly, ClothingGuide, StageExchange, ExtendSignIn, Pray, FoolsDay,
    BirthdayParty, MyShopVIPCustomerDiscount, LimitAchievementActivity, Recall, SelectSuit, Halloween, ActivityCompose, ActivityTotalCost,
    ActivityLottery, ActivityExplore, ActivityMagazine, ActivityIntegral, BattlePass,
}

/// Something that goes on in the town for a while. The banner has a time of its own; LoadPrefab is the window that shows it, or a web page.
[Table("activity.main.txt", Name = "ActivityMainTemplate")]
public sealed record ActivityMainData(
    int ID, [Names("text")] string TopicNameIndex, ulong StartTime, ulong EndTime, ulong ShopStartTime, ulong ShopEndTime,
    ulong SecondStageEndTime, int OpenLimit, string ImageIndex, string LoadPrefab, string LoadUIParam,
    [Column("ActivityDetails")] string ActivityDetailsNameIndex, int CollectTemplateID, [Names("text")] string ActivityDescTextIndex,
    [Column("ActivityType")] ActivityType Type, int FirstStory, int SecondStory, ulong SecondStoryUnlockTime, int SuitID, int IsEvent,
    string EventImgPatch, string BackgroundImage, ulong BannerStartTime, ulong BannerEndTime, [Names("picture")] string BannerImagePath,
    string Param1, string Param2, string TimeImgPath, Vector2 TimeImgPos, ulong ActivityBannerStartTime, ulong ActivityBannerEndTime)
{
    /// Its shop may stay open for longer than the rest.
    public bool IsOpenAt(ulong now) => StartTime <= now && now < (ShopEndTime == 0 ? EndTime : ShopEndTime);
}
