namespace Hemline;

/// What a piece is. Where it sits on the body is its position, and the two are independent.
public enum EquipType
{
    TouFa = 1, LianYiQun, WaiTao, ShangZhuang, QunZi, KuZi, ChenQun, WaZi, ZuShi, XieZi, TouShi, MianSha, TouGu, ErDuo, YanJing, MianJu,
    TieHua, ErShi, WeiJin, XiangLian, XiongZhen, XiongShi, ChiBang, WeiBa, YaoShi, ZuoShouShi, YouShouShi, ShouTao, DiaoDing, QianJing,
    HouJing, DiBan, ZuoShouChi, YouShouChi, ShuangShouChi, BeiJing, ZhuangRong, NeiYi, NeiKu, WaWa, SpecialPose, PiFu, None,
}

/// Places on the body, a bit each. Two items exclude each other when they share one.
[Flags]
public enum EquipPosition : ulong
{
    None = 0,
    TouFa = 1UL << 0,
    WaiTao = 1UL << 1,
    ShangZhuang = 1UL << 2,
    QunZi = 1UL << 3,
    KuZi = 1UL << 4,
    ChenQun = 1UL << 5,
    WaZi = 1UL << 6,
    ZuShi = 1UL << 7,
    XieZi = 1UL << 8,
    TouShi = 1UL << 9,
    MianSha = 1UL << 10,
    TouGu = 1UL << 11,
    ErDuo = 1UL << 12,
    YanJing = 1UL << 13,
    MianJu = 1UL << 14,
    TieHua = 1UL << 15,
    ErShi = 1UL << 16,
    WeiJin = 1UL << 17,
    XiangLian = 1UL << 18,
    XiongZhen = 1UL << 19,
    XiongShi = 1UL << 20,
    ChiBang = 1UL << 21,
    WeiBa = 1UL << 22,
    YaoShi = 1UL << 23,
    ZuoShouShi = 1UL << 24,
    YouShouShi = 1UL << 25,
    ShouTao = 1UL << 26,
    ZuoShouChi = 1UL << 27,
    YouShouChi = 1UL << 28,
    DiaoDing = 1UL << 30,
    QianJing = 1UL << 31,
    HouJing = 1UL << 32,
    DiBan = 1UL << 33,
    MeiZhuang = 1UL << 34,
    NeiYi = 1UL << 35,
    NeiKu = 1UL << 36,
    WaWa = 1UL << 37,
    PiFu = 1UL << 38,
    Beijing = 1UL << 63,
    Suit = ulong.MaxValue,
}

public static class EquipPositions
{
    const int Places = 64;

    /// In a table the places are counted from 1: "3;4;36;37".
    internal static readonly Cell<EquipPosition> Cell = new(
        text => text.Split(';', StringSplitOptions.RemoveEmptyEntries).Aggregate(EquipPosition.None, (all, place) => all | Bit(int.Parse(place))),
        value => string.Join(';', Enumerable.Range(1, Places).Where(place => value.HasFlag(Bit(place)))),
        file => (EquipPosition)file.ReadUInt64(),
        (file, value) => file.Write((ulong)value));

    static EquipPosition Bit(int place) => (EquipPosition)(1UL << ((place + Places - 1) % Places));

    public static bool Meets(this EquipPosition one, EquipPosition other) => (one & other) != 0;

    /// All the places that an outfit takes.
    public static EquipPosition Covered(this IEnumerable<IEquip> outfit) =>
        outfit.Aggregate(EquipPosition.None, (all, piece) => all | piece.Template.Position);

    /// Above and below.
    public const EquipPosition Clothes = EquipPosition.ShangZhuang | EquipPosition.QunZi;

    /// To be seen by others, one has something on above and below.
    public static bool IsDressed(this EquipPosition covered) => covered.HasFlag(Clothes);
}

/// Whatever stands for a piece of the catalogue: the row itself, or an item over it.
public interface IEquip
{
    EquipItemTemplateData Template { get; }
}

/// A piece of clothing, hair or jewellery. The content build writes these rows from the collections.
[Table("avatar.txt", "avatar2.txt", "avatar3.txt")]
public sealed record EquipItemTemplateData(
    EquipType EquipType, EquipPosition Position, int ChainTitle, int RoleSpecific, int OverlayNumber, int Buyprice, int Sellprice,
    int[] MainAttributes, [Column("DressAttribute")] KeyValuePair<int, string>[] Attributes, int[] Tags, int[] TitleTypes, int MainTopic,
    bool CanDecompose, string Color, [Names("suit")] int SuitID, [Names("item")] int LinkTemplateID, bool GachaOnly, bool IsDefaultEquip, bool IsOriginalColor,
    KeyValuePair<EquipType, uint>[] Magic, [Since(1)] int PoseMagic, [Column("SuitStory"), Names("text")] string SuitStoryIndex, ulong UnlockTime,
    int[] DyeingTargets, [Key] int TemplateID, [Names("text")] string NameIndex, [Names("text")] string DescriptionIndex, ItemType Type,
    [Names("picture")] string IconPath, int Quality, string ExtParam1, string ExtParam2, string ExtParam3, int InPackage, ulong ShowLastTime)
    : ItemBaseTemplateData(TemplateID, NameIndex, DescriptionIndex, Type, IconPath, Quality,
        ExtParam1, ExtParam2, ExtParam3, "", "", "", "", InPackage, ShowLastTime), IEquip
{
    EquipItemTemplateData IEquip.Template => this;

    /// The same piece in another colour than it was made in.
    public bool IsColourway => LinkTemplateID != 0 && LinkTemplateID != TemplateID;

    public bool AllowDyeing => DyeingTargets is { Length: > 0 };
    public bool IsReleasedAt(ulong now) => now >= UnlockTime;
}

public sealed partial class EquipItemTemplate
{
    public const int NumbersALook = 10;
    const int FirstLook = 205000, PiecesALook = 4;

    Dictionary<EquipType, EquipPosition>? positions;

    /// Hair, face and what lies below all clothes, for anybody with that heroine's figure.
    public static int[] LookOf(int heroine) => [.. Enumerable.Range(FirstLook + (heroine - 1) * NumbersALook + 1, PiecesALook)];

    /// Where pieces of a type sit. The last row of a type speaks for it.
    public static EquipPosition PositionOf(EquipType type)
    {
        var table = TableManager.Instance.GetTable<EquipItemTemplate>();
        table.positions ??= table.Rows.GroupBy(row => row.EquipType).ToDictionary(rows => rows.Key, rows => rows.Last().Position);
        return table.positions.GetValueOrDefault(type);
    }
}

/// A drawing that an item brings onto the figure. Larger depths lie further back; Kind holds the bits by which others hide it.
[Table("item_parts.txt")]
public sealed record ItemPartData(int ID, [Names("picture")] string Picture, [Names("item")] int Item, float Depth, uint Kind);

public sealed partial class ItemPartTemplate
{
    ILookup<int, ItemPartData>? byItem;

    public static IEnumerable<ItemPartData> PartsOf(int item)
    {
        var table = TableManager.Instance.GetTable<ItemPartTemplate>();
        return (table.byItem ??= table.Rows.ToLookup(part => part.Item))[item];
    }
}

[Module("user")]
public partial interface IUser
{
    void savesolution(int roleid, [Comma] long[] equipid, long? backgroundid);
    void make_equip_old(long[] guid);
}

public static partial class ErrorCode
{
    public const int NotYours = 2601;
    public const int DontGoTogether = 91301;
    public const int NotDressed = 676501;
}
