/*
 * Supplies the shop's page of figures from the shop manager; when a next season is known, income
 * and customers read 0 and the time shown is that season's.
 */
namespace Hemline;

public partial class UI_MyShop_Info
{
    static MyShopManager Shop => MyShopManager.Instance;

    static string Experience => MyShopLevelTemplate.IsLast(Shop.ShopLevel) ? Texts.UI_PersonalInfo.LastLevel : $"{Shop.LevelCurrentExp:N0}/{Shop.LevelMaxExp:N0}";

    /// Between two seasons the ledger has a new page already.
    static MyShopSeasonData? Next => Shop.NextSeason;

    static ulong Income => Next == null ? Shop.Income : 0;
    static int CustomerCount => Next == null ? Shop.CustomerCount : 0;

    static string SeasonTime => Utility.SecondsToDays(Next?.StartTime ?? Shop.SeasonStartTime, Next?.EndTime ?? Shop.SeasonEndTime);
}
