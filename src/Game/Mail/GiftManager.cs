namespace Hemline;

/// Knows how much mail waits, and takes out what is in it.
public sealed class GiftManager : Manager<GiftManager>, ILogin
{
    /// Something was taken out, or something has come.
    public static readonly Event<GiftCountList_Data> GiftCountChangedEvent = new("GiftManager.GiftCountChangedEvent");

    GiftCountList_Data counts = new(0, 0, 0);

    public GiftManager() => Listen(SyncManager.On(SyncFlag.Gift), GetGiftCountList);

    public int SystemCount => counts.system_count;
    public int UserCount => counts.user_count;

    /// Without the family's: nobody can open those, and so the dot would never go out.
    [News(nameof(UI_Gift))]
    public int Waiting => SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Mail) ? SystemCount + UserCount : 0;

    public void LogIn(LoginResponseData_Player login) => SetGiftCountData(login.gift_count ?? new(0, 0, 0));

    public async void GetGiftCountList() => SetGiftCountData(await Server.Gift.getcount(showLoading: false));

    public void SetGiftCountData(GiftCountList_Data all)
    {
        counts = all;
        GiftCountChangedEvent.Fire(all);
    }

    public async void SendGetAttachMent(int id, GiftTypeEnum type)
    {
        var taken = await Server.Gift.getattachment([id], type);
        SetGiftCountData(taken.gift_count);
        if (taken.items.Length > 0) Gifts.Show(taken.items);
    }

    public async void SendGetAttachMentAll(GiftTypeEnum type)
    {
        var taken = await Server.Gift.getattachment([0], type);
        SetGiftCountData(taken.gift_count);
        if (taken.items.Length > 0) UI_Gift_GetAttachMentAll.Open([.. Gifts.Merge(Gifts.WithLeft(taken.items))]);
    }
}
