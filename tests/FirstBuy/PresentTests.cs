/*
 * Claims the present for a first payment before paying, after it and once more, and checks that
 * only the second claim gives the suit and that signing in reports it as taken.
 */
namespace Hemline.Tests;

public class PresentTests : PlayedServer
{
    [Fact]
    public void The_present_comes_once_and_only_to_whoever_has_paid()
    {
        var mabel = SignIn("mabel");
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Payment.firstreward()));

        mabel.Pay("normal_120");
        mabel.Payment.firstreward();
        Assert.All(FirstBuy.Suit.EquipTemplateIDs, piece => Assert.True(mabel.Count(piece) > 0));

        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Payment.firstreward()));
        Assert.Equal(FirstPayStatus.Getted, mabel.SignIn().firstpay);
    }
}
