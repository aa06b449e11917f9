/*
 * Runs the shop window: offline_start scores an outfit against the topic of the moment and stores
 * the run, and offline_get_reward takes it down and pays for the time it stood. There is at most
 * one run, and while it exists Enter refuses other work in the shop. Its gold goes into the shop's
 * totals, the season's book and the ranking.
 */
namespace Hemline.GameServer;

// The shop window, which earns while nobody is there.
public sealed partial class MyShopModule
{
    /// What the shop learns from somebody who has only stood outside.
    const int LessonOfEach = 2;

    static uint TimeLimit => ParameterPoolTemplate.Get<uint>("myshop_offline_timelimit");
    static uint AwardInterval => ParameterPoolTemplate.Get<uint>("myshop_offline_award_interval");

    public void offline_start(long[] equips)
    {
        var season = Enter();
        var figure = MyShopOfflineCustomerTemplate.Row(MyShopOfflineCustomerTemplateData.InTheWindow);
        var worn = player.Wears(figure.ID, equips);
        if (!IsDressed(figure.Equips, worn)) throw new Refused(ErrorCode.NotForHer);

        var topic = season.TopicAt(world.Now);
        var score = (int)Math.Floor(MyShopTopicTemplate.Row(topic).Judge(worn).GetTotalScore());
        // Only a higher score replaces the best outfit, so a tie keeps the earlier one and a score
        // of 0 is never stored.
        if (score > (shop.BestOutfits.GetValueOrDefault(topic)?.Score ?? 0)) shop.BestOutfits[topic] = new(score, equips);
        shop.Run = new(world.Now, EndIn(season), topic, score, equips);
    }

    /// <summary>
    /// With a limit of 100 and a season that ends in 40, the run ends in 40.
    /// </summary>
    ulong EndIn(MyShopSeasonData season) => Math.Min(world.Now + TimeLimit, season.EndTime);

    /// It can also be taken down before its time. Only whole intervals count.
    public GetOfflineAwardResponseData offline_get_reward()
    {
        Systems.MustBeOpen(player, SystemID.MyShop);
        // If the run's season is over, Prepare has already settled it by mail and cleared it, and
        // the claim is refused below. Enter wouldn't do here, since it refuses while a run exists.
        var season = Prepare();
        if (shop.Run is not { } run) throw new Refused(ErrorCode.NothingToClaim);
        shop.Run = null;

        var passers = PassersBy(run);
        var (gold, extra) = Earn(passers * BrassFor(run));
        shop.OfflineIncome += gold;
        shop.Season.OfflineIncome += gold;
        var before = Learn(passers * LessonOfEach);
        ranks.Enter(season.ID, player.Id, shop.Season.Income());
        return new(gold, extra, shop.Season.OfflineIncome, passers, before, shop.Exp);
    }

    /// One stops in each interval.
    int PassersBy(WindowRun run) => (int)(run.SecondsAt(world.Now) / AwardInterval);

    static int BrassFor(WindowRun run) => Curve.At(MyShopTopicTemplate.Row(run.Topic).Award, run.Score);

    /// Without what she has given away meanwhile.
    public TopicHighScoreEquipResponseData get_topic_equips(int topicid)
    {
        var best = shop.BestOutfits.GetValueOrDefault(topicid);
        long[] left = [.. (best?.Equips ?? []).Intersect(player.Items.Select(item => item.Guid))];
        return left.Length > 0 ? new(best!.Score, left) : new(0, []);
    }
}
