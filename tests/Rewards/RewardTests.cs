/*
 * Checks the way from gifts to the windows that show them: packs are opened, equal things summed,
 * and the results shown by turns. UI_ItemGet shows one reward after another and UI_GiftItemShow a
 * whole list at once; both have to queue what is opened while they are busy. The short waits after
 * a tap give the next reward time to appear.
 */
namespace Hemline.Tests;

public class RewardTests : PlayedGame
{
    const int Brass = 100001, Diamonds = 100003, Pep = 100005, Pack = 203001, Dress = 720012;

    /// A pack holds 2 brass and a diamond.
    [Fact]
    public void Packs_are_opened_and_equal_things_summed_but_clothes_come_one_by_one()
    {
        // Brass comes to 2 × 2 + 3 = 7. The two dresses stay separate entries of 1, though they
        // are the same item.
        var shown = Gifts.Merge(Gifts.Open([new(Pep, 1), new(Pack, 2), new(Brass, 3), new(Dress, 1), new(Dress, 1)]));
        Assert.Equal([new(Brass, 7), new(Diamonds, 2), new(Pep, 1), new(Dress, 1), new(Dress, 1)], shown);
    }

    [Fact]
    public void Rewards_are_shown_one_after_another()
    {
        // The card's 2 and 3 are part of the 15 and not extra, so the text says 10 without the
        // card.
        UI_ItemGet.Open([new(Brass, 15), new(Pep, 1)], vipData: [new(Brass, 2), new(Brass, 3)]);
        WaitFor("UI_ItemGet");
        Assert.Equal("×10, with your card ×15", Text("UI_ItemGet/CountText"));
        Tap("UI_ItemGet/BtnCloseWindow");
        Wait(0.5);
        Assert.Equal("×1", Text("UI_ItemGet/CountText"));
        UIManager.Back();
        Wait(0.5);
        Assert.False(UIManager.IsOpen("UI_ItemGet"));
    }

    [Fact]
    public void Rewards_that_come_while_others_are_shown_wait_for_their_turn()
    {
        // The windows are asked for without a pause, so 2 and 3 arrive while 1 is still to be
        // shown. Their order must hold.
        foreach (var number in new[] { 1, 2, 3 }) UI_ItemGet.Open([new(Pep, number)]);
        foreach (var number in new[] { 1, 2, 3 })
        {
            WaitFor("UI_ItemGet");
            Assert.Equal($"×{number}", Text("UI_ItemGet/CountText"));
            Tap("UI_ItemGet/BtnCloseWindow");
            Wait(0.5);
        }
        Assert.False(UIManager.IsOpen("UI_ItemGet"));
    }

    /// A second press while one goes and the next comes would pass over it.
    [Fact]
    public void A_double_press_skips_no_reward()
    {
        UI_ItemGet.Open([new(Brass, 1), new(Diamonds, 2), new(Pep, 3)]);
        WaitFor("UI_ItemGet");
        // Taken once, before the first press, so both presses hit the same spot on the screen
        // whatever the window does in between.
        var button = Find("UI_ItemGet/BtnCloseWindow").PlaceOnScreen;
        for (var press = 0; press < 2; press++)
        {
            Pointer.Press(button.MidX, button.MidY);
            Pointer.Release();
            Wait(0.1);
        }
        Wait(0.5);
        // The first press leads to the diamonds. Had the second, a tenth of a second later,
        // counted too, the text would be ×3.
        Assert.Equal("×2", Text("UI_ItemGet/CountText"));
    }

    [Fact]
    public void A_pack_that_holds_itself_ends_and_what_nobody_knows_is_passed_over()
    {
        var items = new ItemTemplate();
        // The table starts as a copy of the real one, so that ordinary items such as pep are still
        // found.
        foreach (var item in ItemTemplate.All) items.Add(item);
        items.Add(ItemTemplate.Row(Pack) with { TemplateID = 9050001, ExtParam1 = "9050002,1" });
        // This pack holds itself, an id that has no row, and 7 pep. Opening 9050001 leads here,
        // and the pep must be all that remains.
        items.Add(ItemTemplate.Row(Pack) with { TemplateID = 9050002, ExtParam1 = "9050002,1;9059999,1;100005,7" });
        TableManager.Instance.With([items], () =>
        {
            UI_ItemGet.Open([new(9050001, 1)]);
            WaitFor("UI_ItemGet");
            Assert.Equal("×7", Text("UI_ItemGet/CountText"));
            Tap("UI_ItemGet/BtnCloseWindow");
            Wait(0.5);
            // One tap closes the window, so neither the pack itself nor the unknown id has a turn
            // of its own.
            Assert.False(UIManager.IsOpen("UI_ItemGet"));
        });
    }

    [Fact]
    public void Several_rewards_at_once_wait_for_their_turn_as_well()
    {
        foreach (var number in new[] { 2, 3 }) Gifts.Show([new(Pep, number), new(Brass, number)]);
        foreach (var number in new[] { 2, 3 })
        {
            WaitFor("UI_GiftItemShow");
            // Both things in a list carry the same number, so the check doesn't depend on which of
            // them comes first.
            Assert.Equal(number, UIManager.GetUI<UI_GiftItemShow>()!.items[0].num);
            Tap("UI_GiftItemShow/BtnOK");
            Wait(0.5);
        }
    }
}
