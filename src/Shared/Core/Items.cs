namespace Hemline;

public enum ItemType
{
    Equip = 1, Makeup, BackgroundImage, Gold, Exp, FreeDiamond, PayDiamond, Power, Material, Blueprint, Diamond, Food, Story, PTPoint, SNSItem,
    ExploreItem, Gift, GachaTicket, ActivityPTPoint, VipCard, Filter, VisitGalleryTX, PlayerTitle, PostCard, InvitationalCard,
    ActivityBrushMoney, AlbumCGShow, DyeingCostItem, VIPCard, StageRewardCoin, KVDNCostItem, HeadFrame, NPCCG, LoveHeartCoin, InspectionProp,
    MyShopChangeNameCard, Stamp, GuildBadge, NewPostcard, SkillLevelUpFood, VisitGalleryEmotion, GuildConstruction, GuildPersonalCoin, Lottery,
    InfinitePower, ExperienceCard, StageResetCard, BattlePassScore, BattlePassVIP, BagGift, BagSuitGift, TrainingHouse_Clothes,
    TrainingHouse_Match, Other = 255,
}

/// Auto: used at once when it is obtained. Manual: the bag has a button for it.
public enum ItemUseType { Cannot, Auto, Manual }

/// What every item has, clothes included. What the parameters mean depends on the type.
public abstract record ItemBaseTemplateData(
    int TemplateID, string NameIndex, string DescriptionIndex, ItemType Type, string IconPath, int Quality,
    string ExtParam1, string ExtParam2, string ExtParam3, string ExtParam4, string ExtParam5, string ExtParam6, string ExtParam7,
    int InPackage, ulong ShowLastTime);

/// Everything that can be owned, except clothes.
[Table("items.txt", "items_background.txt", "items_blueprint.txt", "items_wawablueprint.txt", "items_equipmaterial.txt", "items_food.txt",
    "items_story.txt", "items_SNS.txt", "items_filter.txt", "items_playertitle.txt", "items_postcard.txt", "items_album_cgshow.txt",
    "items_substory.txt", "items_guide_story.txt", "items_headframe.txt", "items_facegiftitem.txt")]
public sealed record ItemTemplateData(
    ItemUseType UseAtOnce, [Key] int TemplateID, [Names("text")] string NameIndex, [Names("text")] string DescriptionIndex, ItemType Type,
    [Column("Icon"), Names("picture")] string IconPath, [Spare] int Quality, string ExtParam1, [Spare] string ExtParam2, [Spare] string ExtParam3,
    [Spare] string ExtParam4, [Spare] string ExtParam5, [Spare] string ExtParam6, [Spare] string ExtParam7, int InPackage, ulong ShowLastTime)
    : ItemBaseTemplateData(TemplateID, NameIndex, DescriptionIndex, Type, IconPath, Quality,
        ExtParam1, ExtParam2, ExtParam3, ExtParam4, ExtParam5, ExtParam6, ExtParam7, InPackage, ShowLastTime)
{
    /// A pattern can be put on the list before its time.
    public bool IsListedAt(ulong now) => !ulong.TryParse(ExtParam3, out var start) || now >= Calendar.Here(start);
}

public sealed partial class ItemTemplate
{
    /// What a pack holds: "100001,50;100003,10".
    public static TemplateIDNumber[] ContentsOf(string cell) =>
        [.. Cells.Of<TemplateIDCount[]>().Parse(cell).Select(item => new TemplateIDNumber(item.TemplateID, item.Count))];

    public static bool IsPack(int item) => GetData(item)?.Type == ItemType.Gift;

    /// Nobody needs a second one.
    public static bool IsOneOfAKind(int item) =>
        GetData(item)?.Type is ItemType.BackgroundImage or ItemType.Filter or ItemType.VisitGalleryTX or ItemType.NPCCG or ItemType.VisitGalleryEmotion or ItemType.HeadFrame or ItemType.Blueprint;

    /// The money of an event is short, and a second dress for it would be a slip. The draper sells as many as one likes to sew with.
    public static bool IsOneOfAKindInEvents(int item) => IsOneOfAKind(item) || EquipItemTemplate.GetData(item) != null;

    /// What somebody has who receives this: packs are opened at once. One inside another brings what it holds only once.
    public static IEnumerable<TemplateIDNumber> Open(TemplateIDNumber item, params int[] around)
    {
        if (!IsPack(item.templateid)) return [item];
        if (around.Contains(item.templateid)) return [];
        var packs = around is [] ? item.num : 1;
        return ContentsOf(Row(item.templateid).ExtParam1)
            .SelectMany(inside => Open(inside with { num = checked(inside.num * packs) }, [.. around, item.templateid]));
    }

    public static IEnumerable<ItemTemplateData> GetDatas(ItemType type) => All.Where(row => row.Type == type);

    /// What the parameters name depends on the type, so their columns can't say it.
    [Sense]
    static void NamesWhatThereIs(IWritten written)
    {
        foreach (var (item, line) in written.Rows<ItemTemplateData>())
            switch (item.Type)
            {
                case ItemType.Gift or ItemType.BagGift or ItemType.NPCCG:
                    written.MustBeItems(line, "ExtParam1");
                    break;
                case ItemType.Blueprint:
                    written.MustBeContest(line, "ExtParam1");
                    line.Read("ExtParam3", out ulong start, isSpare: true);
                    line.MustBeTime("ExtParam3", start);
                    break;
                case ItemType.AlbumCGShow:
                    written.MustBeContest(line, "ExtParam1");
                    break;
                case ItemType.PostCard:
                    written.MustBeContest(line, "ExtParam5");
                    break;
                case ItemType.Story when item.ExtParam1.Split(';') is [_, _, var contest, ..]:
                    written.MustBe("stage", contest, line, "ExtParam1");
                    break;
                case ItemType.Story:
                    written.MustBe("story.0", item.ExtParam1, line, "ExtParam1");
                    break;
            }
    }
}
