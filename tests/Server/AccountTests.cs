/*
 * Checks what a player's account does with time and gifts: pep that grows back, rewards for
 * levels, items that run out and packs that open themselves. The clock is moved with Wait and
 * WaitUntil, and the balances are read before and after.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class AccountTests : PlayedServer
{
    const int Flask = 202003;

    [Fact]
    public void Pep_comes_back_by_itself_up_to_the_limit_and_gifts_go_beyond()
    {
        var mabel = SignIn("mabel");
        Assert.Equal(46, Pep());
        // Two full points and ten seconds over; those seconds must count towards the third.
        Wait(2 * Stamina.SecondsAPoint + 10);
        Assert.Equal(48, Pep());
        mabel.Do(player => player.Pay(ItemID.Power, 8));

        // The ten seconds of the next point aren't lost.
        Wait(Stamina.SecondsAPoint - 10);
        // 48 - 8 = 40, and the ten seconds kept from before complete one point.
        Assert.Equal(41, Pep());
        Wait(1_000_000);
        Assert.Equal(120, Pep());
        mabel.User.useitem([Flask, 1]);
        Wait(1_000_000);
        // The flask lifts her from 120 to 150. Above the limit nothing grows, but nothing is taken
        // away either.
        Assert.Equal(150, Pep());

        int Pep() => mabel.Game.tick(missed: null).power;
    }

    [Fact]
    public void Two_levels_at_once_bring_what_both_bring()
    {
        var mabel = SignIn("mabel");
        var before = mabel.Count(ItemID.Gold);
        mabel.Do(player => player.Grant(ItemID.Exp, 400));
        // The row of a level holds what leaving it brings, so the way to 10 pays the gold of rows
        // 8 and 9.
        int[] rewards = [.. new[] { 8, 9 }.Select(level => LevelUpTemplate.Row(level).LevelUpReward.Single(item => item.TemplateID == ItemID.Gold).Count)];
        Assert.Equal((10, before + rewards.Sum()), mabel.Do(player => (player.Level, player.Count(ItemID.Gold))));
    }

    /// From then on, a time takes all the room that it has in the number of a stack.
    [Fact]
    public void What_ends_after_January_2038_can_be_used()
    {
        // 2,147,483,648 is the first second that a signed 32-bit number can't hold. She signs in
        // after the jump, so her session is fresh.
        WaitUntil(1UL << 31);
        var mabel = SignIn("mabel");
        var before = mabel.Count(Flask);
        mabel.Do(player => player.Grant(Flask, 2, Now + Calendar.DaySeconds));
        // The end time tells the granted stack from flasks that she has had from the start.
        var flask = mabel.SignIn().items.First(item => item.id == Flask && item.endtime != null);
        mabel.User.useitem([flask.guid, 1]);
        Assert.Equal(before + 1, mabel.Count(Flask));
    }

    [Fact]
    public void A_gift_pack_is_opened_when_it_is_received()
    {
        const int Pack = 203002, Dress = 720012;
        var mabel = SignIn("mabel");
        var before = Purse();
        mabel.Do(player => player.Grant(Pack, 2));
        // The first 0 shows that no pack stays in her bag. Two packs together give 1,000 gold, 40
        // rubies, 60 pep and two dresses.
        Assert.Equal([0, 1000, 40, 60, 2], Purse().Zip(before, (now, then) => now - then));

        int[] Purse() => [.. new[] { Pack, ItemID.Gold, ItemID.FreeRuby, ItemID.Power, Dress }.Select(mabel.Count)];
    }
}
