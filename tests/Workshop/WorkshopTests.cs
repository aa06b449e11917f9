/*
 * Plays the sewing and unpicking windows as a user does, by taps and by reading what they show.
 * Stock is added through the server, and the tests wait a while before they look, so that the
 * windows can catch up. Most of the expected numbers follow from one rule: a copy of each piece
 * stays with her. The last test needs no window and compares names from the tables.
 */
namespace Hemline.Tests;

public class WorkshopTests : PlayedGame
{
    const int Tee = 721019, Cotton = 9, TeaDress = 720012, Jeans = 721024;

    [Fact]
    public void No_more_can_be_sewn_than_her_materials_allow()
    {
        var owned = ItemManager.Instance.GetItemNum(Cotton);
        UI_Compose.Open(Tee);
        WaitFor("UI_Compose");
        var needed = BlueprintTemplate.GetDataByEquipID(Tee)!.NormalCostItems.Single(cost => cost.TemplateID == Cotton).Count;
        // The window starts at one piece, so the loop begins at 1. With 10 cotton and 3 for a
        // piece she can make 3, which takes two taps.
        for (var count = 1; count < owned / needed; count++) Tap("UI_Compose/BtnMore");
        Wait(0.5f);

        // In that example it reads 10/9, and one more tap must fail.
        Assert.Equal($"{owned}/{owned / needed * needed}", Text("UI_Compose/CostItems[0]/Enough"));
        Assert.Throws<PlayError>(() => Tap("UI_Compose/BtnMore"));

        // Nor does she want as many again of what is left.
        Tap("UI_Compose/BtnMake");
        WaitFor("UI_Compose_Confirm");
        Tap("UI_Compose_Confirm/BtnYes");
        WaitFor("UI_ComposeResult");
        Wait(1);
        // The number is back to one piece, and of 10 cotton 1 is left: 1/3, now shown by the
        // element for too few.
        Assert.Equal($"{owned % needed}/{needed}", Text("UI_Compose/CostItems[0]/TooFew"));
    }

    /// The tea dress begins with a blouse. She has none, and one will stay with her.
    [Fact]
    public void Whoever_lacks_a_piece_that_the_table_takes_is_sent_for_two()
    {
        // The two asked for below hold only while she has none of it.
        Assert.Equal(0, ItemManager.Instance.GetItemNum(725035));
        UI_Compose.Open(TeaDress);
        WaitFor("UI_Compose");
        Tap("UI_Compose/CostItems[0]");
        WaitFor("UI_DropWay");
        // One to sew with and one to keep.
        Assert.Equal(2, UIManager.GetUI<UI_DropWay>()!.targetCount);
        Assert.True(Sees("UI_DropWay/OneStaysText"));
    }

    [Fact]
    public void A_search_that_finds_nothing_says_so_and_can_be_ended()
    {
        UI_Compose.Open();
        WaitFor("UI_Compose");
        DressingEvents.Dress_Search_Event.Fire(SearchParam.ByName("no such dress"));
        Wait(0.5f);
        Assert.True(Sees("UI_Compose/NoSelectionTips"));
        Assert.False(Sees("UI_Compose/InfoPanel"));
        Tap("UI_Compose/BtnCancelSearch");
        Wait(0.5f);
        Assert.True(Sees("UI_Compose/InfoPanel"));
    }

    [Fact]
    public void All_that_nobody_needs_leaves_what_takes_dye_or_begins_something_finer()
    {
        // Useless is read once, before anything is added, and picks a piece of which she has one.
        // Two more make three, and the two that can go are the 2 expected below. The tea dress and
        // the jeans have copies to spare too, but the button passes them over.
        foreach (var piece in new[] { TeaDress, Jeans, Useless }) Finish(Server.Developer.additem(piece, 2));
        Wait(5);
        UI_Decompose.Open();
        WaitFor("UI_Decompose");
        Tap("UI_Decompose/BtnSelectAllUseless");
        Assert.Equal(Texts.UI_Decompose.TotalCountFormat(2), Text("UI_Decompose/TotalCountText"));

        // What she chooses by hand is no business of that button.
        Tap("UI_Decompose/EquipList[0]/_button");
        Tap("UI_Decompose/BtnSelectAllUseless");
        // The second tap on the button takes back its own two and leaves the one chosen by hand.
        // The third adds them again, which makes 3.
        Assert.Equal(Texts.UI_Decompose.TotalCountFormat(1), Text("UI_Decompose/TotalCountText"));
        Tap("UI_Decompose/BtnSelectAllUseless");
        Assert.Equal(Texts.UI_Decompose.TotalCountFormat(3), Text("UI_Decompose/TotalCountText"));
    }

    [Fact]
    public void Copies_that_have_gone_elsewhere_are_no_longer_chosen()
    {
        Finish(Server.Developer.additem(TeaDress, 3));
        Wait(5);
        UI_Decompose.Open(new(Cotton, 1, 0));
        WaitFor("UI_Decompose");
        for (var copy = 0; copy < 3; copy++) Tap("UI_Decompose/EquipList[0]/_button");
        Assert.Equal(Texts.UI_Decompose.TotalCountFormat(3), Text("UI_Decompose/TotalCountText"));

        // This goes straight to the server, past the open window, which has to lower its choice by
        // itself from three to the one copy that can still go.
        Finish(Server.Work.decompose([$"{TeaDress},2"]));
        Wait(0.5);
        Assert.Equal(Texts.UI_Decompose.TotalCountFormat(1), Text("UI_Decompose/TotalCountText"));
    }

    [Fact]
    public void A_pattern_is_named_after_what_is_made_from_it()
    {
        foreach (var pattern in BlueprintTemplate.All)
            Assert.EndsWith(ItemManager.CreateItem(pattern.EquipTemplateID)!.Name, ItemManager.CreateItem(pattern.BlueprintTemplateID)!.Name, StringComparison.Ordinal);
    }

    /// <summary>
    /// A single copy is required because the test above counts on exactly two to spare after adding
    /// two. First throws if she has no such piece.
    /// </summary>
    static int Useless => EquipItemManager.Instance.GetItems().First(equip => equip.IsUseless && equip.Template.CanDecompose && equip.Num == 1).TemplateID;
}
