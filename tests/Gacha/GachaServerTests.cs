namespace Hemline.Tests;

public class GachaServerTests : PlayedServer
{
    const int TenDraws = 2;

    [Fact]
    public void The_twentieth_draw_is_rare_at_the_latest()
    {
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Grant(ItemID.FreeRuby, 100_000));
        for (var draws = 0; draws < 30; draws++) Assert.InRange(mabel.Gacha.action(1, TenDraws).obtained, 0, 19);
    }

    [Fact]
    public void A_box_gives_each_piece_once_and_charges_only_for_those()
    {
        var mabel = SignIn("mabel");
        Assert.Equal([10, 10, 5], Enumerable.Range(0, 3).Select(_ => mabel.Gacha.action(2, TenDraws).new_equip.Length).ToArray());
        Assert.Equal(ErrorCode.BoxIsEmpty, Refusal(() => mabel.Gacha.action(2, TenDraws)));
        Assert.Equal(2_360 - 25 * 50, mabel.Count(ItemID.Ruby));
    }
}
