namespace Hemline;

/// Turns the flags of a heartbeat into events. Whoever listens fetches what has changed.
public static class SyncManager
{
    public static readonly Event Sync_Friend_Event = new("SyncManager_Sync_Friend_Event");
    public static readonly Event Sync_MyShop_Event = new("SyncManager_Sync_MyShop_Event");
    public static readonly Event Sync_Gift_Event = new("SyncManager_Sync_Gift_Event");
    public static readonly Event Sync_Sns_Event = new("SyncManager_Sync_Sns_Event");
    public static readonly Event Sync_Explore_Event = new("SyncManager_Sync_Explore_Event");
    public static readonly Event Sync_DailyMission_Event = new("SyncManager_Sync_DailyMission_Event");
    public static readonly Event Sync_Achievement_Event = new("SyncManager_Sync_Achievement_Event");
    public static readonly Event Sync_Collection_Event = new("SyncManager_Sync_Collection_Event");
    public static readonly Event Sync_NuqPayment_Event = new("SyncManager_Sync_NuqPayment_Event");
    public static readonly Event Sync_NuqDiamondTimeOut_Event = new("SyncManager_Sync_NuqDiamondTimeOut_Event");
    public static readonly Event Sync_VIPCard_Event = new("SyncManager_Sync_VIPCard_Event");
    public static readonly Event Sync_DailyReset_Event = new("SyncManager_Daily_Reset_Event");
    public static readonly Event Sync_LimitData_Event = new("SyncManager_Sync_LimitData_Event");
    public static readonly Event Sync_Activity_Event = new("SyncManager_Sync_Activity_Event");
    public static readonly Event Sync_ActivityMission_Event = new("SyncManager_Sync_ActivityMission_Event");
    public static readonly Event Sync_NewChapter_Event = new("SyncManager_Sync_NewChapter_Event");
    public static readonly Event Sync_GachaStory_Event = new("SyncManager_Sync_GachaStory_Event");
    public static readonly Event SyncGiftShopRefresh = new("SyncManager_SyncGiftShopRefresh");

    /// They are fired in this order.
    static readonly (SyncFlag Flag, Event Event)[] events =
    [
        (SyncFlag.Friend, Sync_Friend_Event), (SyncFlag.MyShop, Sync_MyShop_Event), (SyncFlag.Gift, Sync_Gift_Event),
        (SyncFlag.Sns, Sync_Sns_Event), (SyncFlag.Explore, Sync_Explore_Event), (SyncFlag.DailyMission, Sync_DailyMission_Event),
        (SyncFlag.Achievement, Sync_Achievement_Event), (SyncFlag.Collection, Sync_Collection_Event),
        (SyncFlag.Payment, Sync_NuqPayment_Event), (SyncFlag.RubyExpire, Sync_NuqDiamondTimeOut_Event),
        (SyncFlag.VIPCard, Sync_VIPCard_Event), (SyncFlag.DailyReset, Sync_DailyReset_Event), (SyncFlag.LimitData, Sync_LimitData_Event),
        (SyncFlag.Activity, Sync_Activity_Event), (SyncFlag.ActivityMission, Sync_ActivityMission_Event),
        (SyncFlag.NewChapter, Sync_NewChapter_Event), (SyncFlag.GachaStory, Sync_GachaStory_Event), (SyncFlag.GiftShop, SyncGiftShopRefresh),
    ];

    public static void Update(SyncFlag flags)
    {
        if (flags != 0) Log.Info($"something new: {flags}");
        foreach (var (flag, what) in events)
            if (flags.HasFlag(flag)) what.Fire();
    }
}
