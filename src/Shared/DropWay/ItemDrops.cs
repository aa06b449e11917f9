namespace Hemline;

/// The ways to come by an item.
public enum DropWayType
{
    Stage = 1, EquipShop, Gacha, ActivityGacha, WorkshopCompose, WorkshopDecompose, WorkshopDyeing, PVPShop, AppreciationShop, GachaShop,
    Activity, SignIn, Wardrobe, RandomShop = 15, Plural, Other, ActivityBrush, ActivityDance, DollWorkshop = 21, Collection, Lottery,
    TrainingHouseShop, TollBox, TrainingHouse,
}

/// Where an item can be had. Each way has a number of its own meaning; 0 is none.
[Table("itemdrop.txt")]
public sealed record ItemDropData(
    [Names("item")] int TemplateID, [Names("stage")] int[] Stages, [Names] int[] RandomShopID, [Names("text")] string DropWayTips, [Column("Gacha")] string NormalGacha,
    string ActivityGacha,
    [Columns("EquipShop", "WorkshopCompose", "WorkshopDecompose", "WorkshopDyeing", "DollWorkshop", "PVPShop", "TrainingHouseShop", "AppreciationShop",
        "GachaShop", "Activity", "Lottery", "Signin", "ActivityBrush", "ActivityDance", "Collection")]
    Dictionary<DropWayType, int> DropWays);

/// A way by which she can look for things. Easy and hard stages have a row each, told apart by Param.
[Table("itemdrop_search.txt")]
public sealed record ItemDropSearchData(
    int ID, DropWayType Type, [Column("SearchIcon2")] string SearchIcon_Off,
    [Column("SearchIcon1")] string SearchIcon_On, string Param, [Column("Desc"), Names("text")] string DescIndex);
