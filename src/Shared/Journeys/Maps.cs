using System.Numerics;

namespace Hemline;

/// What a journey costs and how long it takes. There is one row.
[Table("explore_config.txt")]
public sealed record ExploreCostTemplateData(
    TemplateIDCount ResetCostNum, int ResetLimit, TemplateIDCount ExpediteCostNum, int PostcardSaveNum, int SettleAccountsInterval,
    [Since(1)] int DayLimit, [Since(1)] int Stops, [Since(1)] int EventChance, [Since(1)] int MeetChance, [Since(1)] int LetterChance, [Since(1)] TemplateIDCount ShareReward);

public sealed partial class ExploreCostTemplate
{
    public static ExploreCostTemplateData Cost => All[0];
}

/// How a doll is seen on the map, and as she packs.
[Table("explore_doll_attribute.txt")]
public sealed record ExploreDollAttributeTemplateData([Names("item")] int ID, [Names("picture")] string HeadIcon, [Names("picture")] string ShowPrefab);

public sealed partial class ExploreDollAttributeTemplate
{
    /// Everybody has a doll of her own, whether it has been sewn yet or not.
    public static ExploreDollAttributeTemplateData Of(int heroine) => All.First(doll => EquipItemTemplate.Row(doll.ID).RoleSpecific == heroine);
}

/// What a doll of so many stars brings from each journey, whatever happens to her.
[Table("explore_doll_starlevel.txt")]
public sealed record ExploreDollStarLevelTemplateData(int StarLevel, TemplateIDCount[] Reward);

/// Something that happens to the doll of one heroine in one place. Before that contest has been won, it doesn't.
[Table("explore_map_event.txt")]
public sealed record ExploreMapEventTemplateData(
    int ID, [Names("text")] string DescriptionIndex, TemplateIDCount[] ItemPool, [Names("role")] int VeylaLimit,
    [Since(1), Names("explore_map_point")] int PointID, [Since(1), Blank, Names("stage")] int After);

/// A place, where its rosette lies on the drawing.
[Table("explore_map_point.txt")]
public sealed record ExploreMapPointTemplateData(int PointID, Vector2 Position, [Since(1), Names("text")] string NameIndex, [Since(1), Spare, Names("picture")] string Picture);

[Table("explore_map.txt")]
public sealed record ExploreMapTemplateData(int ID, [Names("picture")] string Texture, [Names("explore_map_point")] int StartPointId);

/// A road or a ferry, with its bends. It is used both ways.
[Table("explore_map_road.txt")]
public sealed record ExploreMapRoadData([Key, Names("explore_map_point")] int From, [Key, Names("explore_map_point")] int To, Vector2[] Bends);

public sealed partial class ExploreMapRoadTemplate
{
    public static int[] WaysFrom(int point) => [.. All.Where(road => road.From == point).Select(road => road.To), .. All.Where(road => road.To == point).Select(road => road.From)];

    /// The bends on the way, and the place itself.
    public static Vector2[] Between(int from, int to) =>
        [.. GetData((from, to))?.Bends ?? GetData((to, from))?.Bends.Reverse() ?? [], ExploreMapPointTemplate.Row(to).Position];
}
