/*
 * Claims the reward of a magazine issue: it is paid once, a second claim is refused, and so is an
 * issue whose activity isn't running.
 */
namespace Hemline.Tests;

public class MagazineServerTests : PlayedServer
{
    const int January = 2401, February = 2402;

    [Fact]
    public void An_issue_pays_once_and_only_while_it_is_new()
    {
        var mabel = SignIn("mabel");
        mabel.HearOf(ActivityMainTemplate.Row(January));
        var before = mabel.Count(ItemID.FreeRuby);
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Activity.magazinereward(February)));
        mabel.Activity.magazinereward(January);
        // The reward is 30 free rubies, and the refused claim for February has added nothing.
        Assert.Equal(before + 30, mabel.Count(ItemID.FreeRuby));
        Assert.Equal(ErrorCode.MagazineHasPaid, Refusal(() => mabel.Activity.magazinereward(January)));
    }
}
