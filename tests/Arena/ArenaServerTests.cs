using Hemline.GameServer;

namespace Hemline.Tests;

public class ArenaServerTests : PlayedServer
{
    const int Dress = 725019;

    [Fact]
    public void A_contest_moves_the_mission_that_asks_for_it()
    {
        var mabel = SignIn("mabel");
        var before = Contests();
        Fight(mabel, SignIn("odile"));
        Assert.Equal(before + 1, Contests());

        int Contests() => mabel.Do(player => Goals.DoneToday(player, DailyMissionTemplate.All.First(row => row.Type == Goal.EnterContest)));
    }

    [Fact]
    public void A_season_that_ends_pays_by_mail_once()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        Fight(mabel, odile);

        Wait(7200);
        foreach (var (player, rank) in new[] { (mabel, "1"), (odile, "2") })
        {
            Assert.True(player.Hears(SyncFlag.Gift));
            Assert.False(player.Hears(SyncFlag.Gift));
            Assert.Equal(rank, Assert.Single(player.Gift.getlist(pagesize: 10, pageindex: 1, GiftTypeEnum.GIFT_SYSTEM).data).desc);
        }
    }

    static void Fight(TestPlayer player, TestPlayer other)
    {
        other.Pvp.getpvpinfo();
        player.Pvp.getpvpinfo();
        player.Pvp.match();
        player.Pvp.completefight(1, [Dress]);
    }
}
