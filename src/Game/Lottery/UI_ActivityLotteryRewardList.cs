/*
 * Shows the winners of a season draw by draw. OnOpening sorts the draw times and picks one; OnOpen
 * then fetches the winners of the whole season, groups them by timestamp and lets Select fill
 * winners for the chosen day. Times must match exactly, and a draw without entries gives an empty
 * list.
 */
namespace Hemline;

public partial class UI_ActivityLotteryRewardList
{

    ulong[] days = [];
    int day;
    ILookup<ulong, LotteryWinner> all = Array.Empty<LotteryWinner>().ToLookup(_ => 0UL);
    LotteryWinner[] winners = [];
    bool isTold;

    static ActivityLotteryTemplateData Season => ActivityLotteryManager.Instance.Season;

    bool HasWinners => winners.Length > 0;
    string When => days.Length > 0 && days[day] > (ulong)Clock.Now ? Texts.UI_ActivityLotteryMain.Next(DayOf(days[day])) : "";

    public static string DayOf(ulong time) => Utility.SecondsToDateTimeString(time, Texts.ActivityLotteryDateOSAGridAdapter.TimeFormat);

    /// Perpetua calls each draw differently, and knows a word for whoever held a ticket in vain.
    string PerpetuaSays => !winners.Any(winner => winner.IsMe) && ItemManager.Instance.GetItemNum(Season.LotteryItemID) > 0
        ? Texts.UI_ActivityLotteryRewardList.NotThisTime : Localization.OneOf("LotteryCall.", day);

    protected override string? WhyOver => ActivityLotteryManager.Instance.WhyOver;

    /// The newest draw that has taken place is seen first.
    protected override void OnOpening()
    {
        days = [.. (ActivityLotteryManager.Instance.Data?.lotterytime ?? Season.BanBuyTime).Order()];
        // With draws at 10, 20 and 30 and the clock at 25, two have passed and the index is 1.
        // Before the first draw, -1 is raised to 0.
        day = Math.Max(0, days.Count(time => time <= (ulong)Clock.Now) - 1);
    }

    protected override async void OnOpen()
    {
        controls.LotteryDateOSA.ScrollTo(day, Sight.Middle);
        isTold = !ActivityLotteryManager.Instance.IsThere;
        if (isTold) return;
        var told = await Call(Server.Activity.getlotteryrewardlist(Season.SeasonID));
        isTold = true;
        all = told.ToLookup(winner => winner.timestamp, winner => new LotteryWinner(winner));
        ActivityLotteryManager.Instance.ClearUpRedPoint();
        // An int, so this picks by index, and a day chosen while the answer was on its way is
        // kept.
        Select(day);
    }

    public bool IsSelected(ulong time) => days[day] == time;
    /// <summary>
    /// A time that is not among the days gives -1, which the other Select ignores.
    /// </summary>
    public void Select(ulong time) => Select(Array.IndexOf(days, time));

    void Select(int index)
    {
        if (index < 0 || index >= days.Length) return;
        day = index;
        winners = [.. all[days[day]]];
        controls.LotteryDateOSA.ScrollTo(day, Sight.Middle, isSmooth: true);
    }

    LotteryWinner[] Of(int prize) => winners.Where(winner => winner.Prize == prize).ToArray();
}
