/*
 * Signs a player in on a private server once the wish has begun, and grants her the suit piece by
 * piece. The claim is tried before each piece, so it must fail until the last one is there.
 */
namespace Hemline.Tests;

public class TownWishTests : PlayedServer
{
    [Fact]
    public void The_town_thanks_for_the_whole_suit_and_only_once()
    {
        var wish = ActivityClothingGuideTemplate.All[0];
        WaitUntil(ActivityMainTemplate.Row(wish.ActivityID).StartTime);
        var mabel = SignIn("mabel");
        foreach (var piece in wish.Targets)
        {
            Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Work.getactivityclothingguidereward(wish.ActivityID)));
            mabel.Do(account => account.Grant(piece));
        }
        Assert.Equal(wish.Reward.Length, mabel.Work.getactivityclothingguidereward(wish.ActivityID).items.Length);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Work.getactivityclothingguidereward(wish.ActivityID)));
        // The claimed wish must also stand in the list that the client reads.
        Assert.Equal([wish.ActivityID], mabel.Work.getClothingGuideRewardInfo().zyzyreward);
    }
}
