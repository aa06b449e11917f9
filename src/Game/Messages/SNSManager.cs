namespace Hemline;

/// Two thimbles and a taut thread: whoever has something to say to the player, and what has been said.
public sealed class SNSManager : Manager<SNSManager>, ILogin
{
    public static readonly Event SNSDataChangeEvent = new("SNSManager.SNSDataChangeEvent");

    const string NewMessageAlertHistoryKey = "NewMessageAlertHistory";

    SNSData[] conversations = [];
    bool isAlerting;

    public SNSManager()
    {
        Listen(SyncManager.On(SyncFlag.Sns), async () =>
        {
            await GetSNSInfo();
            await CheckNewMessage();
        });
        // Away from home, too, the thimble can ring.
        Listen(UIManager.OpenedEvent, async window =>
        {
            if (window is not UI_MainCity && window.Bars.Contains("bottom")) await CheckNewMessage();
        });
    }

    [News(nameof(UI_SNS1))]
    public int GetNewDataCount => SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Messages) ? conversations.Count(one => one.IsNew) : 0;

    public SNSData[] GetNewDatas() => [.. conversations.Where(one => one.IsNew).OrderByDescending(one => one.Time)];

    /// Everybody who has ever written or called.
    public NPCData[] GetNpcs() => [.. conversations.Select(one => one.Npc).DistinctBy(npc => npc.ID).OrderBy(npc => npc.ID)];

    /// What isn't finished comes first, then the latest.
    public SNSData[] GetNpcDatas(NPCData npc, SNSType type) =>
        [.. conversations.Where(one => one.Npc.ID == npc.ID && one.Type == type).OrderBy(one => one.Status).ThenByDescending(one => one.Time)];

    public bool HasNew(NPCData npc, SNSType type) => conversations.Any(one => one.Npc.ID == npc.ID && one.Type == type && one.IsNew);

    public static void Open(SNSData data)
    {
        if (data.IsCall) UI_SNS_Call.Open(data);
        else UI_SNS_SendMessage.Open(data);
    }

    public void LogIn(LoginResponseData_Player login) => Init(login.sns);

    public async Task GetSNSInfo() => Init(await Server.Sns.get(showLoading: false));

    /// A window that shows one of them goes on showing it.
    void Init(LoginResponseData_Sns[] records)
    {
        var known = conversations.ToDictionary(one => one.ID);
        conversations = [.. records.Select(record => Take(record, known)).OfType<SNSData>()];
        SNSDataChangeEvent.Fire();
    }

    static SNSData? Take(LoginResponseData_Sns record, Dictionary<int, SNSData> known)
    {
        if (known.TryGetValue(record.id, out var data))
        {
            // What was said meanwhile is here already.
            if (data.Status != record.status) data.UpdateServerData(record);
            return data;
        }
        if (SNSDataTemplate.GetData(record.id) is not { } row || NPCTemplate.GetData(row.NpcID) is not { } npc)
        {
            Log.Error($"local config data missing. sns id = {record.id}");
            return null;
        }
        data = new(row, npc);
        data.UpdateServerData(record);
        return data;
    }

    /// What was said in a conversation that is over, the server keeps.
    public async Task GetTalkPath(SNSData data)
    {
        if (data.Status == SNSDataStatus.Complete && !data.GetPathDatas().Any()) data.UpdateServerData(await Server.Sns.gettalkpath(data.ID));
    }

    /// If the server doesn't hear of it, the last line stands there again the next time.
    public async void Complete(SNSData data)
    {
        try
        {
            data.UpdateServerData(await Server.Sns.complete(data.ID, string.Join(';', data.GetPathDatas().Select(said => $"{said.id},{said.ts}")), showLoading: false));
        }
        catch (Refused refusal) when (refusal.Code == ErrorCode.NotWhatWasSaid)
        {
            // Its words have changed since she began, so it begins anew.
            PlayerPrefsEX.DeleteSNSPathData(data.ID);
            data.UpdateServerData(new(data.ID, data.Status, data.Time));
            throw;
        }
        PlayerPrefsEX.DeleteSNSPathData(data.ID);
    }

    // Who rings

    int[] GetNewMessageAlertHistory() => PlayerPrefsEX.GetIntArray(NewMessageAlertHistoryKey, isGlobal: false);

    /// Once, whatever she does then.
    void Alert(SNSData data)
    {
        PlayerPrefsEX.SetIntArray(NewMessageAlertHistoryKey, [.. GetNewMessageAlertHistory(), data.ID], isGlobal: false);
        if (data.IsCall) UI_SNS_NewCall.Open(data);
        else UI_SNS_NewMessageTips.Open(data);
    }

    SNSData? GetNeedAlert(SNSType type) =>
        conversations.Where(one => one.Type == type && one.IsNew).ExceptBy(GetNewMessageAlertHistory(), one => one.ID).MinBy(one => one.Time);

    /// Until then nobody else has her number.
    public async Task TakeFirstCall()
    {
        if (!conversations.Any(one => one.ID == SNSTemplateData.FirstCall)) await GetSNSInfo();
        if (conversations.FirstOrDefault(one => one.ID == SNSTemplateData.FirstCall) is not { IsNew: true } call) return;
        Alert(call);
        await UIManager.Closed(nameof(UI_SNS_NewCall));
        await UIManager.Closed(nameof(UI_SNS_Call));
    }

    /// One after the other, whenever nothing else lies in front of her. Notes are brought home; the thimble rings wherever the bar below is.
    [Due(AtHome.Message)]
    public async Task CheckNewMessage()
    {
        if (isAlerting || !GuideManager.Instance.CheckGuideComplete(FirstMorning.Parcel)) return;
        isAlerting = true;
        try
        {
            while (!Ended && UIManager.Windows.FirstOrDefault(window => window.Bars.Contains("bottom")) is { } screen)
            {
                await UIManager.Uncovered(screen);
                if (screen.Ended) continue;
                var alert = GetNeedAlert(SNSType.PhoneCall) ?? (screen is UI_MainCity ? GetNeedAlert(SNSType.ShortMessage) : null);
                if (alert == null) return;
                Alert(alert);
            }
        }
        finally
        {
            isAlerting = false;
        }
    }
}
