namespace Hemline.Tests;

public class NoticesServerTests : PlayedServer
{
    /// An empty or wrong time would count as 0, and a blocking notice keep everybody out from now on.
    [Theory]
    [InlineData("StartTime", "1802358000", true)]
    [InlineData("StartTimq", "1802358000", false)]
    [InlineData("StartTime", "soon", false)]
    [InlineData("StartTime", "", false)]
    public void A_notice_with_a_typing_error_keeps_nobody_out(string title, string start, bool isRead) =>
        Assert.Equal(isRead, LoginPopBaseInfoData.Read($"ID,Type,IsEnable,{title},EndTime,ImgPath\n1,1,1,{start},1802617200,pages/mending.jpg\n").Any());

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
