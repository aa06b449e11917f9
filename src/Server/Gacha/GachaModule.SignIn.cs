/*
 * Hands out an opening's sign-in rewards one visit at a time: both calls find the opening through
 * Openly, while VisitsTo and FlagOf work out from the book how far she is in the current round.
 */
namespace Hemline.GameServer;

// What an opening hands out to whoever comes by: one thing a day, in the order of its row.
public sealed partial class GachaModule
{
    const int Waiting = 0, NothingNow = 1;

    public GachaTickInfoData queryboxtick(int activityid)
    {
        var opening = Openly(activityid);
        return new(FlagOf(opening), VisitsTo(opening).Count);
    }

    public GetBoxGachaRewardData getboxtick(int activityid)
    {
        Systems.MustBeOpen(player, SystemID.Gacha);
        var opening = Openly(activityid);
        if (FlagOf(opening) != Waiting) throw new Refused(ErrorCode.ComeTomorrow);
        var visits = VisitsTo(opening);
        // Written before FlagOf is asked again, so the reply's flag already reflects this visit.
        // The local visits still holds the old count, which is the index of this reward, and the
        // reply adds one to it.
        book.Visits[activityid] = new(opening.StartTime, visits.Count + 1, Calendar.Tomorrow(world.Now));
        var item = player.Grant(opening.BoxGachaSignInReward[visits.Count]);
        return new([item], FlagOf(opening), visits.Count + 1);
    }

    GachaActivityTemplateData Openly(int activity)
    {
        var opening = GachaActivityTemplate.Row(activity).At(world.Now);
        return opening.IsEnable == 1 && world.IsOpen(opening) ? opening : throw new Refused(ErrorCode.PoolClosed);
    }

    int FlagOf(GachaActivityTemplateData opening)
    {
        var visits = VisitsTo(opening);
        // Once the row is used up this stays NothingNow for the round, which also keeps the index
        // in getboxtick within the row.
        return visits.Count < opening.BoxGachaSignInReward.Length && world.Due(visits.Next, LongestWait) <= world.Now ? Waiting : NothingNow;
    }

    /// Each round begins anew.
    BoxVisits VisitsTo(GachaActivityTemplateData opening) =>
        book.Visits.GetValueOrDefault(opening.ActivityID) is { } visits && opening.BeganAt(visits.Start) ? visits : new(opening.StartTime, Count: 0, Next: 0);
}
