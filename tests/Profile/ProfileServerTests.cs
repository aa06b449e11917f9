using Hemline.GameServer;

namespace Hemline.Tests;

public class ProfileServerTests : PlayedServer
{
    /// Neither her device nor what could speak for her.
    [Fact]
    public void Others_see_what_she_shows_and_no_more()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        var view = odile.User.getplayerview(mabel.Id);
        Assert.Equal(mabel.Do(player => player.Get<Heroines>().Shown), view.roleid);
        Assert.All(view.equips, piece => Assert.NotNull(EquipItemTemplate.GetData(piece)));

        mabel.Do(player => player.Get<Stages>().Grades[1010101] = (int)StagePingjia.SS);
        var card = odile.User.getPlayerProfile(mabel.Id);
        Assert.Equal((8, 1), (card.level, card.ssstageTotal));
        Assert.DoesNotContain("mabel", $"{view}{card}");
        Assert.Equal(ErrorCode.NobodyThere, Refusal(() => odile.User.getplayerview("nobody")));
    }
}
