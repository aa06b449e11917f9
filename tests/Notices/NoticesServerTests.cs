namespace Hemline.Tests;

public class NoticesServerTests : PlayedServer
{
    [Fact]
    public void The_heartbeat_says_when_there_is_other_news()
    {
        var mabel = SignIn("mabel");
        var next = MarqueeTemplate.All.First(notice => notice.StartTime > Now);
        var version = Version();
        Assert.NotNull(version);
        Assert.Equal(version, Version());
        Assert.Contains(mabel.Handler.marqueeinfo(), notice => notice.info == next.Text);

        WaitUntil(MarqueeTemplate.All.Max(notice => notice.EndTime));
        Assert.Null(Version());

        int? Version() => mabel.Game.tick(missed: null).m_id;
    }
}
