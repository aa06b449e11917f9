/*
 * Checks what the server tells players unasked or about each other. One test has a second player
 * look at the first and searches the answers for her device name. The other follows the notice
 * number in the heartbeat while the clock moves past the last notice.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public partial class ServerTests
{
    /// Neither her device nor what could speak for her.
    [Fact]
    public void Others_see_what_she_shows_and_no_more()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        var view = Ask(odile, new Request("user", "getplayerview").With("openid", mabel.Account));
        Assert.Equal(Player(mabel, player => player.Get<Heroines>().Shown), view.GetProperty("roleid").GetInt32());
        Assert.All(view.GetProperty("equips").EnumerateArray(), piece => Assert.NotNull(EquipItemTemplate.GetData(piece.GetInt32())));

        Player(mabel, player => player.Get<Stages>().Grades[1010101] = (int)StagePingjia.SS);
        var card = Ask(odile, new Request("user", "getPlayerProfile").With("openid", mabel.Account));
        Assert.Equal((8, 1), (card.GetProperty("level").GetInt32(), card.GetProperty("ssstageTotal").GetInt32()));
        // The device is called "mabel", so finding that word anywhere in either answer would mean
        // it was given away.
        Assert.DoesNotContain("mabel", $"{view}{card}");
        Assert.Equal(ErrorCode.NobodyThere, Refusal(odile, new Request("user", "getplayerview").With("openid", "nobody")));
    }

    [Fact]
    public void The_heartbeat_says_when_there_is_other_news()
    {
        var mabel = SignIn("mabel");
        // A notice that has yet to start is chosen, and the list must contain it beforehand.
        var next = MarqueeTemplate.All.First(notice => notice.StartTime > (ulong)now);
        var version = Tick().GetProperty("m_id").GetInt32();
        // Asked twice with nothing changed between, the number must stay, as a new one means news.
        Assert.Equal(version, Tick().GetProperty("m_id").GetInt32());
        Assert.Contains(Ask(mabel, new("handler", "marqueeinfo")).EnumerateArray(), notice => notice.GetProperty("info").GetString() == next.Text);

        // At the moment the last notice ends none is left, and the heartbeat omits the number
        // altogether.
        now = (long)MarqueeTemplate.All.Max(notice => notice.EndTime);
        Assert.False(Tick().TryGetProperty("m_id", out _));

        System.Text.Json.JsonElement Tick() => Ask(mabel, new("game", "tick"));
    }
}
