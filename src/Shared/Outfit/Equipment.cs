namespace Hemline;

/// What a piece is. Where it sits on the body is its position, and the two are independent.
public enum EquipType
{
    TouFa = 1, // hair
    LianYiQun, // dress
    WaiTao, // coat
    ShangZhuang, // top
    QunZi, // skirt
    KuZi, // trousers
    ChenQun, // underskirt
    WaZi, // socks
    ZuShi, // anklet
    XieZi, // shoes
    TouShi, // hat
    MianSha, // veil
    TouGu, // headband
    ErDuo, // ears
    YanJing, // glasses
    MianJu, // mask
    TieHua, // sticker
    ErShi, // earrings
    WeiJin, // scarf
    XiangLian, // necklace
    XiongZhen, // brooch
    XiongShi, // on the chest
    ChiBang, // wings
    WeiBa, // tail
    YaoShi, // belt
    ZuoShouShi, // left wrist
    YouShouShi, // right wrist
    ShouTao, // gloves
    DiaoDing, // hangs above her
    QianJing, // stands before her
    HouJing, // stands behind her
    DiBan, // floor
    ZuoShouChi, // held in her left hand
    YouShouChi, // held in her right hand
    ShuangShouChi, // held in both hands
    BeiJing, // backdrop
    ZhuangRong, // makeup
    NeiYi, // underwear, above
    NeiKu, // underwear, below
    WaWa, // doll
    SpecialPose, // a pose of its own
    PiFu, // skin
    None,
}

/// Places on the body, a bit each. Two items exclude each other when they share one.
[Flags]
public enum EquipPosition : ulong
{
    None = 0,
    TouFa = 1UL << 0, // hair
    WaiTao = 1UL << 1, // coat
    ShangZhuang = 1UL << 2, // top
    QunZi = 1UL << 3, // skirt
    KuZi = 1UL << 4, // trousers
    ChenQun = 1UL << 5, // underskirt
    WaZi = 1UL << 6, // socks
    ZuShi = 1UL << 7, // anklet
    XieZi = 1UL << 8, // shoes
    TouShi = 1UL << 9, // hat
    MianSha = 1UL << 10, // veil
    TouGu = 1UL << 11, // headband
    ErDuo = 1UL << 12, // ears
    YanJing = 1UL << 13, // glasses
    MianJu = 1UL << 14, // mask
    TieHua = 1UL << 15, // sticker
    ErShi = 1UL << 16, // earrings
    WeiJin = 1UL << 17, // scarf
    XiangLian = 1UL << 18, // necklace
    XiongZhen = 1UL << 19, // brooch
    XiongShi = 1UL << 20, // on the chest
    ChiBang = 1UL << 21, // wings
    WeiBa = 1UL << 22, // tail
    YaoShi = 1UL << 23, // belt
    ZuoShouShi = 1UL << 24, // left wrist
    YouShouShi = 1UL << 25, // right wrist
    ShouTao = 1UL << 26, // gloves
    ZuoShouChi = 1UL << 27, // held in her left hand
    YouShouChi = 1UL << 28, // held in her right hand
    DiaoDing = 1UL << 30, // hangs above her
    QianJing = 1UL << 31, // stands before her
    HouJing = 1UL << 32, // stands behind her
    DiBan = 1UL << 33, // floor
    MeiZhuang = 1UL << 34, // makeup
    NeiYi = 1UL << 35, // underwear, above
    NeiKu = 1UL << 36, // underwear, below
    WaWa = 1UL << 37, // doll
    PiFu = 1UL << 38, // skin
    Beijing = 1UL << 63, // backdrop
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
