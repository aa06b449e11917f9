/*
 * Checks how gifts are unpacked and summed, and how the item window shows a list of them one at a
 * time.
 */
namespace Hemline.Tests;

public class RewardTests : PlayedGame
{
    const int Brass = 100001, Diamonds = 100003, Pep = 100005, Pack = 203001, Dress = 720012;

    /// A pack holds 2 brass and a diamond.
    [Fact]
    public void Packs_are_opened_and_equal_things_summed_but_clothes_come_one_by_one()
    {
        // The two packs add 2 × 2 brass to the 3, which makes 7, and one diamond each. Pep went in
        // first, yet the result runs by ascending id.
        var shown = Gifts.Merge(Gifts.Open([new(Pep, 1), new(Pack, 2), new(Brass, 3), new(Dress, 1), new(Dress, 1)]));
        Assert.Equal([new(Brass, 7), new(Diamonds, 2), new(Pep, 1), new(Dress, 1), new(Dress, 1)], shown);
    }

    [Fact]
    public void Rewards_are_shown_one_after_another()
    {
        UI_ItemGet.Open([new(Brass, 15), new(Pep, 1)], vipData: [new(Brass, 2), new(Brass, 3)]);
        WaitFor("UI_ItemGet");
        // The 15 include what the card adds: 15 - (2 + 3) = 10.
        Assert.Equal("×10, with your card ×15", Text("UI_ItemGet/CountText"));
        Tap("UI_ItemGet/BtnCloseWindow");
        Wait(0.5);
        Assert.Equal("×1", Text("UI_ItemGet/CountText"));
        UIManager.Back();
        Wait(0.5);
        Assert.False(UIManager.IsOpen("UI_ItemGet"));
    }
}
