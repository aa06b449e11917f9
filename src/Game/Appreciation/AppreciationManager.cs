namespace Hemline;

/// What the game knows of the contest on which everybody votes.
public sealed class AppreciationManager : Manager<AppreciationManager>, ILogin
{
    public AppreciationManager() => Listen(SyncManager.On(SyncFlag.DailyReset), BeginDay);

    /// Null until somebody has asked for it.
    public AppreciationInfoResponseData? Info { get; private set; }

    static ulong Now => (ulong)Clock.Now;

    public AppreciationSeasonData? Season => AppreciationSeasonTemplate.GetData(Info?.seasonid ?? 0);

    /// Between seasons it is the last one. Until the server has answered, the clock knows.
    AppreciationSeasonData? Shown => Season ?? AppreciationSeasonTemplate.All.Where(season => (Info == null ? season.StartTime : season.EndTime) < Now).MaxBy(season => season.EndTime);

    public string Place => Shown?.BackgroundPath ?? "scenes/poster-wall";
    public string[] Air => Shown?.EffectInfos ?? [];
    public string TopicName => Shown == null ? "" : Localization.GetText(Shown.TopicNameIndex);
    public string TopicText => Shown == null ? "" : Localization.GetText($"Appreciation.Text.{Shown.Topic}");
    public string SeasonDates => Shown == null ? Texts.UI_PVP_TopicInfo.SeasonEnd : Utility.SecondsToDays(Shown.StartTime, Shown.EndTime);

    public bool IsOpen => Season != null && Now < Season.EndTime;
    public bool IsVoting => IsOpen && Now > Season!.StartPraiseTime;

    public string WhyNotYet => Texts.UI_PPH_OutPraiseTime(Utility.LeftTimeToString(Season!.StartPraiseTime + 1 - Now));

    /// For the windows in which she votes.
    public string? WhyNoVote => Info == null || IsVoting ? null : IsOpen ? WhyNotYet : Texts.UI_PVP_TopicInfo.SeasonEnd;
    public bool IsJoined => Info is { roleid: > 0 };
    public bool HasVotes => Info != null && Info.self_praise_count < Info.self_praise_limit;

    /// Null when all have been claimed.
    public AppreciationPraiseGiftData? Gift => AppreciationPraiseGiftTemplate.After(Info?.praise_gift_id ?? 0);

    [News(nameof(UI_Appreciation_TopicInfo)), News("UI_PVP_Main")]
    public bool CanClaim => IsOpen && Gift is { } gift && Info!.self_praise_count >= gift.PraiseCount;

    /// Roses may wait there from the last time.
    public async void LogIn(LoginResponseData_Player login)
    {
        if (SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Appreciation)) await GetAppreciationInfo(showLoading: false);
    }

    /// Seasons begin and end at midnight.
    async void BeginDay()
    {
        if (Info != null) await GetAppreciationInfo(showLoading: false);
    }

    public async Task GetAppreciationInfo(bool showLoading = true) => Info = await Server.Appreciation.getinfo(showLoading);

    public int CountNewStars() => LastLook.CountNew($"AppreciationStarsSeen{Season?.ID}.{Info!.joincount}", Info.praise_count, first: Info.praise_count);

    /// What somebody has said or done before her poster. It is something else every day.
    public static string Passerby => Localization.OneOf("Appreciation.Passerby.", Calendar.Today(Now));

    public async Task JoinMatch(Character heroine, EquipItem[] outfit, int? season)
    {
        Info = await Server.Appreciation.join(heroine.Id, [.. outfit.Select(equip => equip.Guid)], [.. outfit.Select(equip => equip.TemplateID)], season);
        EquipItemManager.Instance.SaveLastEquips(History, outfit);
        AudioManager.Instance.PlaySound("sound/effects/poster_up");
        MessageBox.ShowRoll(Texts.UI_Appreciation_TopicInfo.JoinSuccessText);
    }

    public async Task<AppreciationPraiseResponseData> Praise(string openid, int stars)
    {
        var praised = await Server.Appreciation.praise(stars, openid, showLoading: false);
        Info = Info! with { self_praise_count = praised.self_praise_count };
        return praised;
    }

    public async Task GetGift()
    {
        var reply = await Server.Appreciation.praise_reward(Gift!.ID);
        Info = Info! with { praise_gift_id = reply.praise_gift_id };
        UI_ItemGet.Open(reply.items);
    }

    /// What she wore when she last entered this season, or null.
    public EquipItem[]? GetTopicLastEquips() => EquipItemManager.Instance.GetLastEquips(History);

    string History => $"AppreciationTopicEquipHistory{Season?.ID}";
}
