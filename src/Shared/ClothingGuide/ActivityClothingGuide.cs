/*
 * Ties an activity to a set of clothes and the reward for owning them. Of finds the row for an
 * activity, and its Targets tells which items count. The claim and the query both answer with the
 * list of activities already paid, which the player's login data carries too.
 */
namespace Hemline;

public enum ActivityClothingGuideType { Suit = 1, EquipIds }

/// Clothes that the town wishes for while an activity runs. Whoever has them all is paid once.
[Table("activity_clothingguide.txt", Name = "ActivityClothingGuideTemplate")]
public sealed record ActivityClothingGuideData(
    int ID, [Names("activity.main")] int ActivityID, ActivityClothingGuideType Type, [Blank, Names("suit")] int SuitID, [Names("item")] int[] EquipIds, TemplateIDCount[] Reward)
{
    /// <summary>
    /// Suit reads the items from the suit's own row and ignores EquipIds; any other Type takes
    /// EquipIds as written.
    /// </summary>
    public int[] Targets => Type == ActivityClothingGuideType.Suit ? SuitTemplate.Row(SuitID).EquipTemplateIDs : EquipIds;
}

public sealed partial class ActivityClothingGuideTemplate
{
    /// <summary>
    /// The first row in table order wins, and null means that the activity has none.
    /// </summary>
    public static ActivityClothingGuideData? Of(int activity) => All.FirstOrDefault(row => row.ActivityID == activity);

    [Sense]
    static void BelongsToAnActivity(IWritten written) => ActivityMainTemplate.HaveTheirOwn<ActivityClothingGuideData>(written, "ActivityID", ActivityType.ClothingGuide);
}

/// Zyzyreward: the activities that have paid her by now.
public sealed record ActivityClothingGuideRewardData(TemplateIDNumber[] items, int[] zyzyreward) : Reply;

public sealed record ActivityClothingGuideRewardInfo(int[] zyzyreward);

public partial interface IWork
{
    ActivityClothingGuideRewardData getactivityclothingguidereward(int activityid);
    [Reads] ActivityClothingGuideRewardInfo getClothingGuideRewardInfo();
}

public sealed partial record LoginResponseData_Player
{
    public int[] zyzyreward { get; set; } = [];
}

public static partial class SystemID
{
    public const string ClothingGuide = "25";
}
