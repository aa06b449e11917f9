namespace Hemline;

public enum MyShopOfflineStatus { None, InProgress, Done }

/// Everything about the player's own shop. Times are in seconds. Waiting_rare names the rare customers who are in the line.
public sealed record GetMyShopInfoResponseData(
    int seasonid, string shopname, int waiting_customer_count, ulong cur_online_income, ulong cur_offline_income, int cur_customer_count,
    ulong total_online_income, ulong total_offline_income, int total_customer_count, int shop_exp, ulong season_starttime, ulong season_endtime,
    int topicid, ulong offline_timelimit, ulong offline_award_interval, ulong offline_starttime, ulong offline_lefttime, int offline_equip_score,
    int offline_topicid, long[] offline_equips,
    MyShopOfflineStatus offline_status, ulong lastserve_time, ulong interval_customer, int vip_customerid, int serve_count,
    Dictionary<string, RareCustomterExpOrGotReward> rare_customer, int[] waiting_rare);

/// How well a rare customer knows the shop, and which of her presents have been taken.
public sealed record RareCustomterExpOrGotReward(int exp, int[]? reward);

/// Who stands at that place of the line, and what she wears.
public sealed record GetCustomerResponseData(int id, int[] equips);

/// After somebody has been sent away: how many are left, and who comes next.
public sealed record GoAwayResponseData(int count, int? index, GetCustomerResponseData? customer) : Reply;

/// What she has left on the counter. Vipinc is the part of it that is owed to a card; cur_online_income is the season's.
public sealed record ServeResponseData(
    ServeResult result, ulong gold_income, ulong vipinc, ulong cur_online_income, int waiting_customer_count, int old_shop_exp, int new_shop_exp,
    TemplateIDNumber[] items, RareCustomterExpOrGotReward? rare_customer) : Reply;

/// What the shop has earned while the player was away.
public sealed record GetOfflineAwardResponseData(
    ulong gold_income, ulong vipinc, ulong cur_offline_income, int customer_num, int old_shop_exp, int new_shop_exp) : Reply;

/// The best shops, or nobody if only the player's own place was asked for. That is -1 before she has earned anything.
public sealed record GetMyShopRankListResponseData(MyShopRankListData[] datas, int world_rankindex, int world_ranktotal);

public sealed record MyShopRankListData(string openid, string shopname, string nickname, string hashkey, ulong gold, int level, int headframe);

/// The outfit with which a topic has been met best.
public sealed record TopicHighScoreEquipResponseData(int maxscore, long[] equips);

public sealed record GetSetInviteData(int waiting_customer_count) : Reply;

public sealed record RareCustomerRewardData(TemplateIDNumber[] items, Dictionary<string, RareCustomterExpOrGotReward> rare_customer) : Reply;

public sealed record ChangeShopNameResponseData(string shopname) : Reply;

[Module("myshop")]
public interface IMyShop
{
    [Reads] GetMyShopInfoResponseData getshopinfo();
    [Reads] GetCustomerResponseData getcustomer(int index);
    GoAwayResponseData goaway(int index);
    ServeResponseData serve(int index, long[] equips);
    void offline_start([Comma] long[] equips);
    GetOfflineAwardResponseData offline_get_reward();
    [Reads] GetMyShopRankListResponseData get_world_ranklist(int? onlyme);
    [Reads] GetMyShopRankListResponseData get_friend_ranklist();
    [Reads] TopicHighScoreEquipResponseData get_topic_equips(int topicid);
    void set_vip(int id);

    /// Costnum is a price that the player has been promised. If it has changed meanwhile, she isn't charged another.
    GetSetInviteData invite(int israre, int? costnum);
    RareCustomerRewardData rarecustomer_reward(int id);
    ChangeShopNameResponseData changename(string name);
}

public static partial class SystemID
{
    public const string MyShop = "6";
}

public static partial class SyncFlag
{
    public const ulong MyShop = 1;
}

public static partial class Goal
{
    public const int Serve = 4;
}

public static partial class ErrorCode
{
    [Told(ErrorCodeHandleType.Info)] public const int ShopSeasonOver = 7007;
    [Told(ErrorCodeHandleType.Info)] public const int ServedEnough = 7019;
    public const int LineIsFull = 7020;
    [Told(ErrorCodeHandleType.MessageBox)] public const int PriceHasChanged = 14003;
    public const int WindowMindsShop = 448701;
    public const int NotForHer = 448702;
    public const int CantComeNow = 448703;
}

public sealed partial record LoginResponseData_Player
{
    /// Null as long as the shop is shut.
    public GetMyShopInfoResponseData? myshop { get; set; }
}
