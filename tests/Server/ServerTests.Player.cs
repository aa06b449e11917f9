/*
 * Covers the account itself: what a newcomer owns, how items are used, how pep and levels grow,
 * which systems open, and how an account is left or moved to another device. Tests send requests
 * through Ask or Refusal and look into the account through Player. Time passes only when a test
 * raises now, which makes the pep figures exact. Many expected numbers rest on the newcomer's
 * start: 3 tins, 128,450 gold, 46 pep and level 8.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public partial class ServerTests
{
    const int Tin = 202001, Flask = 202003, DollWorkshopStage = 1020105;

    [Fact]
    public void A_newcomer_finds_a_wardrobe_two_heroines_and_open_doors()
    {
        var mabel = SignIn("mabel");
        Assert.Equal([1, 4], Player(mabel, player => player.Get<Heroines>().All.Keys.Order().ToArray()));
        Assert.InRange(Player(mabel, player => player.Items.Count(item => item.Type == ItemType.Equip)), 60, 90);
        Assert.Equal(8, Player(mabel, player => player.Level));
        Assert.Equal(SystemStatus.Unlocked, Player(mabel, player => player.Get<Systems>().All["17"]));
    }

    [Fact]
    public void A_used_item_is_gone_once_and_gives_what_it_holds()
    {
        var mabel = SignIn("mabel");
        var letter = mabel.Sign(Use(Tin, 2), "7.5", now);
        // The same call is signed again a second later and must get the same answer without being
        // carried out twice. Two of three tins are used, 500 gold each, so one tin and 1,000 more
        // gold remain.
        Assert.Equal(Send(letter), Send(mabel.Sign(letter.ToRequest(), "7.5", now + Second)));
        Assert.Equal((1, 128_450 + 2 * 500), Player(mabel, player => (player.Count(Tin), player.Count(ItemID.Gold))));
    }

    [Fact]
    public void A_gift_pack_is_opened_when_it_is_received()
    {
        const int Pack = 203002, Dress = 720012;
        var mabel = SignIn("mabel");
        var before = Player(mabel, Purse);
        Player(mabel, player => player.Grant(Pack, 2));
        var after = Player(mabel, Purse);
        // Two packs give twice 500 gold, 20 free rubies, 30 pep and one dress. The leading 0 shows
        // that no pack stays among her items.
        Assert.Equal([0, 1000, 40, 60, 2], after.Zip(before, (now, then) => now - then));

        static int[] Purse(Account player) =>
            [.. new[] { Pack, ItemID.Gold, ItemID.FreeRuby, ItemID.Power, Dress }.Select(player.Count)];
    }

    /// <summary>
    /// The tins fail on their number: more than the three she has, none, less than none, and a
    /// number large enough to overflow a sum. The other items fail with a number of one.
    /// </summary>
    [Theory]
    [InlineData(Tin, 4)]
    [InlineData(Tin, 0)]
    [InlineData(Tin, -1)]
    [InlineData(Tin, long.MaxValue)]
    [InlineData(7, 1)]
    [InlineData(ItemID.Gold, 1)]
    [InlineData(720012, 1)]
    public void What_she_lacks_or_what_has_no_use_is_refused(long item, long num)
    {
        var mabel = SignIn("mabel");
        Assert.NotEqual(0, Refusal(mabel, Use(item, num)));
        Assert.Equal((3, 128_450), Player(mabel, player => (player.Count(Tin), player.Count(ItemID.Gold))));
    }

    [Fact]
    public void Pep_comes_back_by_itself_up_to_the_limit_and_gifts_go_beyond()
    {
        var mabel = SignIn("mabel");
        Assert.Equal(46, Pep());
        // Two whole points and ten seconds towards the third: 46 becomes 48.
        now += 2 * Stamina.SecondsAPoint + 10;
        Assert.Equal(48, Pep());
        // Paying 8 leaves 40, below the limit, so points keep coming back.
        Player(mabel, player => Pay(player, ItemID.Power, 8));

        // The ten seconds of the next point aren't lost.
        now += Stamina.SecondsAPoint - 10;
        Assert.Equal(41, Pep());
        now += 1_000_000;
        // However long she stays away, pep stops at 120.
        Assert.Equal(120, Pep());
        Ask(mabel, Use(Flask, 1));
        now += 1_000_000;
        // The flask lifts her by 30 to 150. Above the limit time neither adds nor takes away.
        Assert.Equal(150, Pep());

        int Pep() => Ask(mabel, new("game", "tick")).GetProperty("power").GetInt32();
    }

    [Fact]
    public void Two_levels_at_once_bring_what_both_bring()
    {
        var mabel = SignIn("mabel");
        var before = Player(mabel, player => player.Count(ItemID.Gold));
        Player(mabel, player => player.Grant(ItemID.Exp, 400));
        // Each reward stands in the row of the level she leaves: rows 8 and 9 for the way from 8
        // to 10.
        int[] rewards = [.. new[] { 8, 9 }.Select(level => LevelUpTemplate.Row(level).LevelUpReward.Single(item => item.TemplateID == ItemID.Gold).Count)];
        Assert.Equal((10, before + rewards.Sum()), Player(mabel, player => (player.Level, player.Count(ItemID.Gold))));
    }

    [Fact]
    public void A_client_opens_only_what_her_stages_have_opened()
    {
        var mabel = SignIn("mabel");
        // Pairs of system and status, parted by semicolons. Unreadable or unknown entries don't
        // fail the request, and the 0 for system 17 doesn't close what is open.
        var wish = new Request("user", "setsystem").With("data", "26,1;17,0;nonsense;99,2");
        var statuses = Ask(mabel, wish);
        Assert.False(statuses.TryGetProperty("26", out _));
        Assert.Equal((int)SystemStatus.Unlocked, statuses.GetProperty("17").GetInt32());

        Player(mabel, player => player.Get<Stages>().Grades[DollWorkshopStage] = 1);
        Assert.Equal((int)SystemStatus.NewUnlocked, Ask(mabel, wish).GetProperty("26").GetInt32());
    }

    [Fact]
    public void Who_has_logged_out_is_heard_no_more()
    {
        var mabel = SignIn("mabel");
        // Sent as a call before login, yet it ends the login that the heartbeat needs.
        Ask(mabel, new Request("common", "delete") { IsBeforeLogin = true });
        Assert.Equal(ErrorCode.SignInAgain, Refusal(mabel, new("game", "tick")));
        (mabel.Nonce, mabel.Device) = ("", "");
        Assert.Equal(ErrorCode.SignInAgain, Refusal(mabel, new("game", "tick")));
    }

    [Fact]
    public void A_moved_account_leaves_its_old_device()
    {
        var mabel = SignIn("old phone");
        var issued = Ask(mabel, new Request("common", "issue") { IsBeforeLogin = true }.With("type", 2));
        var (code, password) = (issued.GetProperty("code").GetString(), issued.GetProperty("password").GetString());

        var desk = new SignedLine(server.Answer, LocalGame.PrivateKey, "desk");
        Assert.Equal(ErrorCode.WrongCode, Refusal(desk, Enter("WRONG")));
        // One answer is to be lost just as the code is used. The move must still succeed, although
        // the code works only once.
        Ask(mabel, new Request("developer", "drop").With("answers", 1));
        // The password is accepted in small letters too.
        Ask(desk, Enter(password!.ToLowerInvariant()));
        Assert.Equal(ErrorCode.WrongCode, Refusal(desk, Enter(password)));

        Assert.Equal(ErrorCode.SignInAgain, Refusal(mabel, new("game", "tick")));
        Assert.Equal(mabel.Account, SignIn("desk").Account);
        // The old device is free again, so signing in there makes a new account.
        Assert.NotEqual(mabel.Account, SignIn("old phone").Account);

        Request Enter(string word) => new Request("common", "usecode") { IsBeforeLogin = true }.With("code", code).With("password", word).With("type", 2);
    }

    [Fact]
    public void A_code_ends_with_the_fifth_wrong_password()
    {
        var issued = Ask(SignIn("old phone"), new Request("common", "issue") { IsBeforeLogin = true }.With("type", 1));
        var thief = new SignedLine(server.Answer, LocalGame.PrivateKey, "thief");
        // Five wrong words and then the right one: the sixth attempt must fail as well, because
        // the code has ended.
        string[] words = [.. Enumerable.Repeat("WRONG", 5), issued.GetProperty("password").GetString()!];
        Assert.All(words, word => Assert.Equal(ErrorCode.WrongCode, Refusal(thief,
            new Request("common", "usecode") { IsBeforeLogin = true }.With("code", issued.GetProperty("code").GetString()).With("password", word))));
    }

    /// Without a row the player reads nothing, without a text she reads a key.
    [Fact]
    public void Every_refusal_is_told_to_the_player()
    {
        // GetRawConstantValue works only on constants, so a field of another kind in ErrorCode
        // would make this throw. Codes of 0 or less need no text.
        var unheard =
            from field in typeof(ErrorCode).GetFields()
            let code = (int)field.GetRawConstantValue()!
            where code > 0 && (ErrorCodeTemplate.GetData(code) == null || LanguageTemplate.GetData($"ErrorCode.{code}") == null)
            select $"{field.Name} {code}";
        // Comparing a joined text with an empty one makes a failure list each code that lacks a
        // row or a text.
        Assert.Equal("", string.Join(", ", unheard));
    }

    /// <summary>
    /// The item and its number travel together as one list under "guids".
    /// </summary>
    static Request Use(long item, long num) => new Request("user", "useitem").With("guids", new[] { item, num }, ',');

    /// <summary>
    /// Returns num so that a lambda calling it has a value to hand back.
    /// </summary>
    static int Pay(Account player, int item, int num)
    {
        player.Pay(item, num);
        return num;
    }
}
