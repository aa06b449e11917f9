/*
 * Runs the window of a town's birthday party: a wish for the cake, one gift a day from the line,
 * and rewards for the steps that the cake has grown. Every request goes through the manager, which
 * keeps the server's latest answer, and Party reads that anew each time. The wish comes before the
 * gift, and the line fills only when the wish has landed. The two item classes read their state
 * from the window's Party.
 */
namespace Hemline;

public partial class UI_ActivityBirthdayParty
{
    const double Flight = 1;

    /// Until the server has told of it.
    TownParty awaited = null!;

    /// Her wish is on its way to the cake.
    bool isFlying;
    int bursts;
    bool showsDays;

    static BirthdayPartyManager Manager => BirthdayPartyManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    /// <summary>
    /// Falls back to the empty party made in OnOpening, so nothing may read this earlier.
    /// </summary>
    public TownParty Party => Manager.PartyOf(ActivityID) ?? awaited;
    /// <summary>
    /// The server's answer sets HasWished while the wish still flies, so isFlying holds the line
    /// back until it lands.
    /// </summary>
    bool IsLineFull => Party.HasWished && !isFlying;

    string Wish => Localization.GetText($"BirthdayWish.{Edition.First(ActivityID)}.{Party.Today}");
    /// <summary>
    /// Counted from 1: a cake without any step yet has the words of number 1.
    /// </summary>
    string CakeWords => Localization.GetText($"BirthdayCake.{Edition.First(ActivityID)}.{Party.StepOfAllServer + 1}");
    /// <summary>
    /// With no answer and the service down it stays empty, rather than show the zeros of the
    /// awaited party.
    /// </summary>
    string Wishes => Manager.PartyOf(ActivityID) == null && KelbraService.Instance.IsDown ? "" : Texts.UI_ActivityBirthdayParty.Wishes(Party.Info.total, Party.Info.townspeople);
    PartyBubble? Bubble => Party.Row.BubbleAt((ulong)Clock.Now);

    /// Above the line: what it waits for.
    string StateText =>
        !IsLineFull ? Texts.UI_ActivityBirthdayParty.WishFirst
        : Party.CanGetDailyReward ? Localization.GetText(Party.Row.SelectTitleText)
        : Texts.UI_ActivityBirthdayParty.DailyRewardGetOver;

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    /// Whoever has followed one of its ways finds the party again when she comes back.
    protected override bool ComesBack => true;

    protected override void OnOpening() => awaited = TownParty.Awaited(ActivityID);

    protected override async void OnOpen()
    {
        if (ActivityManager.IsActivityOpen(ActivityID)) await Call(Manager.GetInfo(ActivityID));
    }

    async void DoWish()
    {
        // Set before the call, so that the line doesn't fill as soon as the answer is kept. The
        // finally clears it even if the call fails, or the line would stay empty.
        isFlying = true;
        try
        {
            await Call(Manager.DoWish(ActivityID));
            AudioManager.Instance.PlaySound("sound/effects/piece_fly");
            await Seconds(Flight);
            bursts++;
            AudioManager.Instance.PlaySound("sound/effects/twinkle");
        }
        finally
        {
            isFlying = false;
        }
    }

    public void Take(PartyGift gift)
    {
        // Taking only opens the gift's window; the server is asked in Unpeg, when she accepts
        // there.
        if (!Party.CanGetDailyReward) MessageBox.ShowRoll(Texts.UI_ActivityBirthdayParty.DailyRewardGetOver);
        else UI_BirthdayGift.Open(gift, () => Unpeg(gift));
    }

    async void Unpeg(PartyGift gift)
    {
        try
        {
            await Call(Manager.GetWishedReward(ActivityID, gift.Place));
        }
        catch (Refused refusal) when (refusal.Code == ErrorCode.PartyDayIsOver)
        {
            // The day ended before the request arrived, so the party is fetched again to bring the
            // state up to date. Other refusals aren't caught here.
            await Call(Manager.GetInfo(ActivityID));
        }
    }

    public async void Claim(int step)
    {
        if (Party.CanClaim(step)) await Call(Manager.GetGlobalReward(ActivityID, step));
        else MessageBox.ShowRoll(Texts.UI_ActivityBirthdayParty.NotBaked);
    }

    /// <summary>
    /// Jumps and gacha count as there without a look; every other kind needs an activity that Find
    /// knows and that is open.
    /// </summary>
    public static bool IsThere(PartyLink link) => link.Type is ActivityType.JumpOnly or ActivityType.Gacha || Find(link) is { } activity && ActivityManager.IsActivityOpen(activity.ID);

    /// By its number, in whichever year it has come round, or the one of that kind that is on.
    static ActivityMainData? Find(PartyLink link) =>
        ActivityMainTemplate.GetData(Cells.Parse<int>(link.Parameter)) is { } named
            ? Array.Find(ActivityMainTemplate.OpenAt((ulong)Clock.Now), activity => Edition.First(activity.ID) == named.ID)
            : ActivityMainTemplate.GetInShopTimeData(link.Type, (ulong)Clock.Now);

    /// <summary>
    /// Ask IsThere first: the last branch relies on Find having a result.
    /// </summary>
    public static void GoTo(PartyLink link)
    {
        if (link.Type == ActivityType.Gacha) ActivityManager.Show(nameof(UI_Gacha), new() { ["GachaID"] = Cells.Parse<int>(link.Parameter) });
        else if (link.Type == ActivityType.JumpOnly) JumpActivity.Jump(link.Window, link.Parameter);
        else ActivityManager.Enter(Find(link)!);
    }
}

public partial class UI_ActivityBirthdayParty_ItemList_Item
{
    /// Today's other things stay on the line.
    bool IsThere => window.Party.CanGetDailyReward || window.Party.IsTaken(gift.Place);
    float Shown => IsThere ? 1 : 0.6f;
    /// <summary>
    /// Places count from 0 but the keys from 1: the first gift of day 2 ends in "Day2.1".
    /// </summary>
    string Words => $"<b>{Items.NameOf(gift.Item.TemplateID)}</b>\n{Localization.GetText($"BirthdayGift.{Edition.First(window.ActivityID)}.Day{gift.Day}.{gift.Place + 1}")}";

    /// Clothes that she has already.
    string Mark => ItemManager.CreateItem(gift.Item.TemplateID) is EquipItem && ItemManager.Instance.GetItemNum(gift.Item.TemplateID) > 0 ? "owned" : "";
}

public partial class UI_ActivityBirthdayParty_AllServerRewardsList_Item
{
    /// <summary>
    /// The step is its index in the server's list, not its position on screen, since Steps moves
    /// those already had to the end.
    /// </summary>
    Cfg_Global_Reward Reward => window.Party.Info.cfg_global_reward[step];
    string Caption => Localization.GetText(window.Party.Row.PlayerNumStep[step]);
    bool IsPaid => window.Party.IsPaid(step);
    bool CanClaim => window.Party.CanClaim(step);
}
