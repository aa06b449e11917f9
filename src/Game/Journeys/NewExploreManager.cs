/*
 * Keeps the server's account of the dolls' journeys in Detail and passes on what the windows ask
 * for. Requests wait for the server first, and Detail is then fetched again or replaced by a
 * changed copy, so a journey handed out earlier, such as that of a CoastWalk, keeps its old
 * values. Detail has to be there before Reset, Expedite, Finish and the calls that keep or give up
 * a card. Which events are noted and whose diary is unread is remembered in the player's
 * preferences, not on the server.
 */
using System.Text.Json;

namespace Hemline;

/// Dolls on the coast: which of them is away, what has happened to them, and whom they have met.
public sealed class NewExploreManager : Manager<NewExploreManager>, ILogin, IActivityKind
{
    public const string DollWorkshop = "26";

    /// <summary>
    /// The first key holds one list of event ids for all heroines. The second is only a beginning:
    /// the heroine's id is put after it, which gives each of them a flag of her own.
    /// </summary>
    const string NotedEvents = "ExploreEventDiary.GetEvents", NewEventsOf = "ExploreEventDiary.IsNewGetEvent_";
    const string DelectMeetTipsState = "NewExploreManager.DelectMeetTipsState", DelectMeetTipsStateTime = "NewExploreManager.DelectMeetTipsStateTime";

    /// Whose diary has something in it that the player hasn't read.
    readonly HashSet<int> newDiaries = [];

    /// Null until the server has answered.
    public GetActivityExploreData? Detail { get; private set; }

    static ulong Now => (ulong)Clock.Now;
    static ExploreCostTemplateData Cost => ExploreCostTemplate.Cost;

    /// Null while dolls stay at home.
    public static ActivityMainData? Activity => ActivityMainTemplate.GetInShopTimeData(ActivityType.ActivityExplore, Now);
    /// <summary>
    /// Activity goes by shop time, which can run on after EndTime, so having one isn't enough for a
    /// doll to leave.
    /// </summary>
    public static bool IsOpen => Activity is { } activity && Now < activity.EndTime;

    /// What they bring home in their shoes.
    public static int Coin => Activity?.CollectTemplateID ?? 0;

    /// <summary>
    /// The counts in Detail are those of a day, so they are asked for anew when the day turns.
    /// </summary>
    public NewExploreManager() => Listen(SyncManager.On(SyncFlag.DailyReset), Fetch);

    public void LogIn(LoginResponseData_Player login)
    {
        // Emptied first, or a second login would add its unread diaries to those of the one
        // before.
        newDiaries.Clear();
        newDiaries.UnionWith(CharacterTemplate.All.Select(heroine => heroine.Id).Where(heroine => PlayerPrefsEX.GetBool($"{NewEventsOf}{heroine}", isGlobal: false)));
    }

    public bool Is(ActivityType type) => type == ActivityType.ActivityExplore;

    /// Nobody hears of it before she can have a doll, nor afterwards, unless one still has something in its pockets or she has sand.
    public bool IsThere(ActivityMainData activity) =>
        (SystemUnlockManager.Instance.IsSystemUnlock(DollWorkshop) || ExploreDollAttributeTemplate.All.Any(doll => EquipItemManager.Instance.GetEquipItem(doll.ID) != null))
        && ((ulong)Clock.Now < activity.EndTime || Detail?.exploredata != null || ItemManager.Instance.GetItemNum(activity.CollectTemplateID) > 0);

    public void Take(ActivityMainData activity, string state)
    {
        // The state told here is only that of the shop. The journey isn't taken from it, which is
        // why Fetch asks for it separately.
        ActivityShopManager.Instance.Take(JsonSerializer.Deserialize<ActivityData>(state)!);
        Fetch();
    }

    async void Fetch()
    {
        if (Activity != null) Detail = await Server.DollExplore.getdetail(showLoading: false);
    }

    /// A card about which she hasn't decided is shown again once nobody travels.
    public bool HasNews(ActivityMainData activity) =>
        Detail is { } detail && ((detail.exploredata == null ? detail.card != null : detail.exploredata.IsOverAt(Now)) || detail.inboxalarm == 1);
    public bool Sells(ActivityMainData activity, int item) => WaresOf(activity).Any(ware => ware.GoodsID == item);
    public void Open(ActivityMainData activity) => ActivityStories.Open(activity);

    public static ActivityShopTemplateData[] WaresOf(ActivityMainData activity) => ActivityShopManager.WaresIn(Cells.Parse<int>(activity.Param1));

    // Who travels

    public int GetExploreCount(int heroine) => Detail?.daylimit.GetValueOrDefault($"{heroine}") ?? 0;
    /// <summary>
    /// What is left, not what was used: with a limit of 3 and 1 used it gives 2. A heroine who
    /// isn't in the list has used none, and before Detail has come the whole limit is left.
    /// </summary>
    public int GetResetCount(int heroine) => Cost.ResetLimit - (Detail?.dayreset.GetValueOrDefault($"{heroine}") ?? 0);

    /// Those with the most stars first.
    public static EquipItem[] GetDolls(int heroine) =>
    [
        .. EquipItemManager.Instance.GetItems().Where(equip => equip.EquipType == EquipType.WaWa && equip.RoleSpecific == heroine)
            .OrderByDescending(doll => doll.Quality).ThenByDescending(doll => doll.TemplateID),
    ];

    public async Task GetDetail() => Detail = await Server.DollExplore.getdetail();

    public async Task Start(int heroine, EquipItem doll)
    {
        // BackgroundImage is read as a number here, so whoever wants another picture, as
        // CoastDoors does, has to change a copy and not the activity itself.
        await Server.DollExplore.startexplore(heroine, doll.Guid, Cells.Parse<int>(Activity!.BackgroundImage));
        await GetDetail();
    }

    public async Task Reset(int heroine)
    {
        var reply = await Server.DollExplore.inclimit(heroine);
        // The reply brings both counts and nothing else, so the journey, the card and the inbox
        // stay as they were.
        Detail = Detail! with { daylimit = reply.daylimit, dayreset = reply.dayreset };
    }

    public async Task Expedite()
    {
        await Server.DollExplore.speedup();
        // CoastWalk takes the journey out of Detail as soon as this returns, and runs because of
        // the flag.
        Detail = Detail! with { exploredata = Detail.exploredata! with { isexpedite = true } };
    }

    /// What has happened to her stands in her diary before anybody has unpacked.
    public async Task<FinishExplore> Finish()
    {
        // Held on to before the server is asked, because a Fetch at the daily reset may replace
        // Detail during the wait, and the events are read from this journey afterwards.
        var journey = Detail!.exploredata!;
        var found = await Server.DollExplore.completeexplore();
        foreach (var happened in journey.points.SelectMany(stop => stop.events)) Note(happened);
        // The card stays in Detail until SaveOwn or GiveUpOwn takes it out. Until then it counts
        // as news, and the map offers it again when nobody travels.
        Detail = Detail with { exploredata = null, card = found.card };
        return found;
    }

    // What has happened

    [News("UI_Explore_EventDiary")]
    public bool HasNewEvent => newDiaries.Count > 0;

    public bool HasNewEventOf(int heroine) => newDiaries.Contains(heroine);

    void Note(int happened)
    {
        var noted = PlayerPrefsEX.GetIntArray(NotedEvents, isGlobal: false);
        // An event noted once never makes a diary new again, even if a later journey meets it. One
        // without a row in the table has no heroine to belong to, and isn't noted.
        if (noted.Contains(happened) || ExploreMapEventTemplate.GetData(happened) is not { } row) return;
        PlayerPrefsEX.SetIntArray(NotedEvents, [.. noted, happened], isGlobal: false);
        newDiaries.Add(row.VeylaLimit);
        PlayerPrefsEX.SetBool($"{NewEventsOf}{row.VeylaLimit}", true, isGlobal: false);
    }

    public void HasRead(int heroine)
    {
        // Remove says false if there was nothing new, so the preferences are written only when the
        // flag really changes.
        if (newDiaries.Remove(heroine)) PlayerPrefsEX.SetBool($"{NewEventsOf}{heroine}", false, isGlobal: false);
    }

    // Whom they have met

    public int MeetPostcardSaveCount => Detail?.cardsavecount ?? 0;
    public static int MeetPostcardSaveCountMax => Cost.PostcardSaveNum;
    public bool IsMeetPostcardCountLimit => MeetPostcardSaveCount >= MeetPostcardSaveCountMax;

    /// Place is that of the card that makes room for it, or -1 if there is room.
    public async Task<SaveMeetPostcardData> SaveOwn(XieHouPostcardData card, bool isShared, int place, string replaced)
    {
        var reply = await Server.DollExplore.dealselfcard(issave: true, isShared, place);
        Detail = Detail! with { card = null };
        Keep(card.guid, place, replaced);
        return reply;
    }

    public async Task GiveUpOwn()
    {
        await Server.DollExplore.dealselfcard(issave: false, isshare: false, index: 0);
        Detail = Detail! with { card = null };
    }

    public async Task SaveGift(XieHouPostcardData card, int number, int place, string replaced)
    {
        // The card's place in the album goes before its number in the inbox. Both are whole
        // numbers, so the compiler wouldn't notice if they were swapped.
        await Server.DollExplore.dealinboxcard(issave: true, place, number);
        Keep(card.guid, place, replaced);
    }

    /// <summary>
    /// Comes after the server has agreed. A place below 0 means that the card was added, so a count
    /// of 7 becomes 8; otherwise one card goes for another and the count stays.
    /// </summary>
    void Keep(string guid, int place, string replaced)
    {
        if (place < 0) Detail = Detail! with { cardsavecount = MeetPostcardSaveCount + 1 };
        else PostcardManager.Instance.RemoveMeetPostcardCache(replaced);
        PostcardManager.Instance.AddNewMeetPostcardCache(guid);
        MessageBox.ShowRoll(place < 0 ? Texts.UI_Explore.SavePostcardSuccessTips : Texts.UI_Explore.ReplacePostcardSuccessTips, "album");
    }

    public async Task<XieHouPostcardData[]> GetInbox()
    {
        var inbox = (await Server.DollExplore.getcardinbox()).cardinbox;
        // The alarm follows what was just seen: three cards make it 1, an empty inbox 0, without
        // fetching the whole of Detail again.
        Detail = Detail! with { inboxalarm = inbox.Length > 0 ? 1 : 0 };
        return inbox;
    }

    /// For the rest of the day she may have said that she needn't be asked.
    public static bool IsDelectMeetTips() =>
        !PlayerPrefsEX.GetBool(DelectMeetTipsState, isGlobal: false)
        || !long.TryParse(PlayerPrefsEX.GetString(DelectMeetTipsStateTime, isGlobal: false), out var said)
        || Calendar.Today(Now) != Calendar.Today((ulong)said);

    public static void SetDelectMeetTipsState(bool isSilent)
    {
        // IsDelectMeetTips needs both the flag and the time, and asks again if either is missing
        // or the time lies on another day.
        if (isSilent) PlayerPrefsEX.SetString(DelectMeetTipsStateTime, $"{Now}", isGlobal: false);
        else PlayerPrefsEX.DeleteKey(DelectMeetTipsStateTime, isGlobal: false);
        PlayerPrefsEX.SetBool(DelectMeetTipsState, isSilent, isGlobal: false);
    }
}
