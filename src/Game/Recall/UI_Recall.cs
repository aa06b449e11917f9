namespace Hemline;

public enum RecallPage { Gift, Missions, Shop }

public partial class UI_Recall
{
    int[] days = [];
    ActivityMissionTemplateData[] missions = [];
    ActivityWare[] wares = [];

    /// The coat comes in last, and goes on its hook.
    bool isIn, isHung;

    static RecallManager Manager => RecallManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    RecallGiftRewardTemplateData Row => RecallGiftRewardTemplate.GetDataByActivityID(ActivityID)!;
    RecallData? Data => Manager.DataOf(ActivityID);

    /// Of the days that ask something. What comes after them is for finishing.
    int Today => Math.Clamp(Data?.DayNum ?? 1, 1, Row.Days.Length);
    public bool IsToday => day == Today;

    string Left => IsLastDay ? Texts.UI_Recall.LastDay : Texts.UI_Recall.Until(Utility.SecondsToDay(Manager.EndOf(Activity) - 1));
    bool IsLastDay => Data is { } data && Calendar.Today((ulong)Clock.Now) == Calendar.Today(data.EndTime);

    /// Whoever has followed a mission finds the same day again.
    protected override bool ComesBack => true;

    protected override void OnOpening()
    {
        days = [.. Enumerable.Range(1, Row.Days.Length)];
        Select(day == 0 ? Today : day);
        page ??= FirstPage;
        wares = [.. RecallManager.WaresOf(Activity).Select(ware => new ActivityWare(ActivityID, ware))];
    }

    RecallPage FirstPage =>
        Data is not { GiftRewardStatus: 1 } data ? RecallPage.Gift
        : data.DayNum >= Row.Days.Length && data.MissionDataDic.Values.All(asked => Array.TrueForAll(asked, mission => mission.MissionStatus == MissionStatus.GotAward)) ? RecallPage.Shop
        : RecallPage.Missions;

    protected override void OnOpen()
    {
        isIn = true;
        controls.DayListView.ScrollTo(day - 1, Sight.Nearest);
        if (choice != null) Choose(choice);
    }

    async void HangUp()
    {
        if (!Manager.HasGift)
        {
            MessageBox.ShowRoll(Texts.UI_Recall.GetRewardOver, "gift");
            return;
        }
        await Call(Manager.GetGiftReward(Row));
        await Call(UIManager.Closed(nameof(UI_GiftItemShow)));
        isHung = true;
        AudioManager.Instance.PlaySound("sound/effects/cloth_wool");
        if (Activity.FirstStory == 0 || !ActivityManager.CanKnow(Activity)) return;

        // They have been waiting at the table. Afterwards the missions lie there.
        await Seconds(1.8);
        page = RecallPage.Missions;
        UI_Story.Open(StoryType.None, Activity.FirstStory);
    }

    public void Select(int number)
    {
        day = number;
        missions = [.. Row.Days[day - 1].Select(ActivityMissionTemplate.Row)];
    }

    public MissionStatus? StatusOf(int mission, int day) =>
        Array.Find(Data?.MissionDataDic.GetValueOrDefault($"{ActivityID}_{day}") ?? [], one => one.MissionID == mission)?.MissionStatus;

    public bool HasNews(int day) => Array.Exists(Row.Days[day - 1], mission => StatusOf(mission, day) == MissionStatus.Complete);

    public async void Claim(ActivityMissionTemplateData mission)
    {
        if (mission.Suits.Length > 0) Choose(new(ActivityID, mission, day));
        else await Call(Manager.GetMissionReward(ActivityID, mission.ID, day));
    }

    /// If she leaves to look at a suit, it lies there again when she is back.
    async void Choose(RecallChoice among)
    {
        choice = among;
        UI_RecallOneOfFour.Open(among);
        await Call(UIManager.Closed(nameof(UI_RecallOneOfFour)));
        choice = null;
    }

    public void Go(ActivityMissionTemplateData mission)
    {
        if (IsToday) MissionGoal.Go(mission.Type);
        else MessageBox.ShowRoll(day < Today ? Texts.RecallMissionItem.BeforeDayGoMessage : Texts.RecallMissionItem.AfterDayGoMessage, "clock");
    }
}

public partial class UI_Recall_DayListView_Item
{
    bool HasNews => window.HasNews(number);
}

public partial class UI_Recall_MissionListView_Item
{
    MissionStatus? Status => window.StatusOf(mission.ID, window.day);
    bool IsDone => Status == MissionStatus.Complete;
    bool IsPaid => Status == MissionStatus.GotAward;
}
