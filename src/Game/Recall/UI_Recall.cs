/*
 * Runs the event window for a returning player, from the gift through the daily missions to the
 * shop. OnOpening picks day, page and wares from what RecallManager holds, and OnOpen then tells a
 * waiting story or brings back an unfinished choice of suit. Hanging up the coat claims the gift
 * and leads on to the story or the missions. Claims go through the manager, which keeps the
 * mission states; the window reads them again through Data, and its list items ask the window.
 */
namespace Hemline;

public enum RecallPage { Gift, Missions, Shop }

public partial class UI_Recall
{
    /// <summary>
    /// Coat and hat hang at offset zero, and the chair stands this far from there.
    /// </summary>
    const float FromChairX = 310, FromChairY = 190, Swing = 9, Swings = 3;
    const double FlightSeconds = 0.55, HatSeconds = 0.8, SwingSeconds = 1.6;

    int[] days = [];
    ActivityMissionTemplateData[] missions = [];
    ActivityWare[] wares = [];

    /// The coat comes in last, and sits there with a bag in its lap until she hangs it up.
    bool isIn, isHung, hasBag, isOpened;

    static RecallManager Manager => RecallManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    RecallGiftRewardTemplateData Row => RecallGiftRewardTemplate.GetDataByActivityID(ActivityID)!;
    RecallData? Data => Manager.DataOf(ActivityID);

    /// Of the days that ask something. What comes after them is for finishing.
    int Today => Math.Clamp(Data?.DayNum ?? 1, 1, Row.Days.Length);
    /// <summary>
    /// With seven days and DayNum 8, Today stays at 7 and each day is open. Without data Today is
    /// 1, and only that day is.
    /// </summary>
    public bool CanGo => day == Today || Data?.DayNum > Row.Days.Length;

    /// <summary>
    /// EndOf gives the first second after the end, so one less is the last that still counts.
    /// </summary>
    string Left => IsLastDay ? Texts.UI_Recall.LastDay : Texts.UI_Recall.Until(Utility.SecondsToDay(Manager.EndOf(Activity) - 1));
    bool IsLastDay => Data is { } data && Calendar.Today((ulong)Clock.Now) == Calendar.Today(data.EndTime);

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    /// Whoever has followed a mission finds the same day again.
    protected override bool ComesBack => true;

    protected override void OnOpening()
    {
        days = [.. Enumerable.Range(1, Row.Days.Length)];
        // Zero means that no day has been chosen yet; one already set is kept.
        Select(day == 0 ? Today : day);
        page ??= FirstPage;
        isHung = Data is { GiftRewardStatus: 1 };
        hasBag = !isHung;
        wares = [.. RecallManager.WaresOf(Activity).Select(ware => new ActivityWare(ActivityID, ware))];
    }

    /// <summary>
    /// The shop comes first only when the last day is reached and no known mission is left
    /// unrewarded. An empty dictionary passes that test too.
    /// </summary>
    RecallPage FirstPage =>
        Data is not { GiftRewardStatus: 1 } data ? RecallPage.Gift
        : data.DayNum >= Row.Days.Length && data.MissionDataDic.Values.All(asked => Array.TrueForAll(asked, mission => mission.MissionStatus == MissionStatus.GotAward)) ? RecallPage.Shop
        : RecallPage.Missions;

    protected override void OnOpen()
    {
        isIn = true;
        controls.DayListView.ScrollTo(day - 1, Sight.Nearest);
        if (Manager.HasStory(Activity)) TellStory();
        else if (choice != null) Choose(choice);
    }

    async void HangUp()
    {
        if (isHung)
        {
            MessageBox.ShowRoll(Texts.UI_Recall.GetRewardOver, "gift");
            return;
        }
        // Claimed before anything moves: if the call throws, the coat stays in its chair.
        await Call(Manager.GetGiftReward(ActivityID));
        using (Block())
        {
            await Call(FlyToHook());
            await Call(OpenBag());
        }
        Gifts.Show([.. Row.Rewards.Select(gift => new TemplateIDNumber(gift.TemplateID, gift.Count))]);
        // The story would otherwise open while she still looks at her gifts.
        await Call(UIManager.Closed(nameof(UI_GiftItemShow)));
        // Whoever is still too new for the story finds the table laid all the same.
        if (Manager.HasStory(Activity)) TellStory();
        else page = RecallPage.Missions;
    }

    /// It gets up by itself, in a bow over the room. Its hat comes after it.
    async Task FlyToHook()
    {
        var (coat, hat) = (controls.Coat, controls.Hat);
        (coat.OffsetX, coat.OffsetY, coat.Scale, coat.Rotation) = (FromChairX, FromChairY, 0.9f, 12);
        (hat.OffsetX, hat.OffsetY) = (FromChairX, FromChairY);
        isHung = true;
        AudioManager.Instance.PlaySound("sound/effects/cloth_wool");
        // Sideways and upward moves run together with different easing, which bends the path. Only
        // the coat's 0.55 seconds are awaited; the hat needs 0.8.
        _ = Move(coat, x: 0, scale: 1, rotation: -8, seconds: FlightSeconds, ease: Ease.InOutSine);
        _ = Move(hat, x: 0, seconds: HatSeconds, ease: Ease.InOutSine);
        _ = Move(hat, y: 0, seconds: HatSeconds, ease: Ease.OutBack);
        await Move(coat, y: 0, seconds: FlightSeconds, ease: Ease.OutBack);
        AudioManager.Instance.PlaySound("sound/effects/choose");
        _ = Move(coat, rotation: 0, seconds: 0.1);
        // As left falls from 1 to 0, the hook swings three times, ever more weakly. At left =
        // 11/12 the sine is 1, which gives -9 * 11/12 = -8.25.
        _ = Change(1, 0, SwingSeconds, left => controls.Hook.Rotation = -Swing * left * MathF.Sin((1 - left) * Swings * MathF.Tau), Ease.Linear);
        // Half the swing is enough; the bag opens while the hook still moves.
        await Seconds(SwingSeconds / 2);
    }

    async Task OpenBag()
    {
        await Shake(controls.Bag);
        (hasBag, isOpened) = (false, true);
        AudioManager.Instance.PlaySound("sound/effects/box_open");
        await Seconds(0.5);
    }

    /// Afterwards the missions lie on the table.
    void TellStory()
    {
        page = RecallPage.Missions;
        Manager.TellStory(Activity);
    }

    public void Select(int number)
    {
        day = number;
        // Days count from one, the array from zero.
        missions = [.. Row.Days[day - 1].Select(ActivityMissionTemplate.Row)];
    }

    /// <summary>
    /// The key must match the one RecallManager stores under, such as "12_3" for activity 12 on day
    /// 3. Null means that nothing is known of the mission.
    /// </summary>
    public MissionStatus? StatusOf(int mission, int day) =>
        Array.Find(Data?.MissionDataDic.GetValueOrDefault($"{ActivityID}_{day}") ?? [], one => one.MissionID == mission)?.MissionStatus;

    public bool HasNews(int day) => Array.Exists(Row.Days[day - 1], mission => StatusOf(mission, day) == MissionStatus.Complete);

    public async void Claim(ActivityMissionTemplateData mission)
    {
        // Where there are suits, nothing is claimed yet, since the reward depends on which she
        // picks.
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
        if (CanGo) MissionGoal.Go(mission.Type);
        else MessageBox.ShowRoll(day < Today ? Texts.RecallMissionItem.BeforeDayGoMessage : Texts.RecallMissionItem.AfterDayGoMessage, "clock");
    }
}

public partial class UI_Recall_DayListView_Item
{
    bool HasNews => window.HasNews(number);
}

public partial class UI_Recall_MissionListView_Item
{
    /// <summary>
    /// A mission without a known status counts as in progress.
    /// </summary>
    GoalState State => new(window.StatusOf(mission.ID, window.day) ?? MissionStatus.InProgress, Done: 0, mission.Count, LeadsSomewhere: true);
}
