/*
 * Plays the mail windows as the player does, by taps and by reading what stands on the screen,
 * while the test server does the sending. Receive puts letters into her own post and has to run
 * before UI_Gift opens. The window starts with the letters of the system, so the tests tap
 * Toggle_Friend to get to those from players. What is accepted there leaves UI_Gift and turns up
 * in UI_Gift_History.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class MailTests : PlayedGame
{
    const int Cake = 304, Dress = 720012;

    [Fact]
    public void The_last_letter_of_a_page_takes_the_page_with_it()
    {
        // A page holds four letters, so the fifth stands alone on the second page. Once it is
        // taken, that page is gone and the window has to go back to 1/1.
        Receive(5);
        UI_Gift.Open();
        WaitFor("UI_Gift");
        Tap("UI_Gift/Toggle_Friend");
        Assert.Equal("1/2", Text("UI_Gift/Pages/Page_Num"));
        Tap("UI_Gift/Pages/Btn_PageRight");
        Assert.Equal("2/2", Text("UI_Gift/Pages/Page_Num"));

        Tap("UI_Gift/List[0]/_btnAccept");
        WaitFor("UI_ItemGet");
        Tap("UI_ItemGet/BtnCloseWindow");
        Assert.Equal("1/1", Text("UI_Gift/Pages/Page_Num"));
        Assert.Equal(4, GiftManager.Instance.UserCount);
    }

    /// <summary>
    /// Rows count from 0. Eight letters fill two pages of four, so rows 2 and 3 exist and there is
    /// a next page to turn to.
    /// </summary>
    [Theory, InlineData("UI_Gift", 2), InlineData("UI_Gift_History", 3)]
    public void A_letter_that_is_opened_low_in_the_list_is_seen_to_its_end_and_the_next_page_from_its_top(string window, int low)
    {
        Receive(8);
        UI_Gift.Open();
        WaitFor("UI_Gift");
        Tap("UI_Gift/Toggle_Friend");
        // The history lists only what was taken out, so all the letters are accepted first.
        if (window != "UI_Gift")
        {
            Tap("UI_Gift/Btn_AcceptAll");
            WaitFor("UI_Gift_GetAttachMentAll");
            Tap("UI_Gift_GetAttachMentAll/BtnOK");
            Tap("UI_Gift/Btn_History");
            WaitFor(window);
        }
        var letters = (ListView)Find($"{window}/List");
        Wait(1);
        var envelope = letters.RowOf(low)!.Root.PlaceOnScreen;
        // A press near the upper edge still meets a row whose lower part is cut off by the end of
        // the list.
        Pointer.Press(envelope.MidX, envelope.Top + 10);
        Pointer.Release();
        Wait(2);
        Assert.True(letters.RowOf(low)!.Root.Find("_name")!.IsSeen);
        Assert.InRange(letters.RowOf(low)!.Root.PlaceOnScreen.Bottom, 0, letters.PlaceOnScreen.Bottom + 1);

        Tap($"{window}/Pages/Btn_PageRight");
        Wait(1);
        // A place in the list that was kept from the page before would show here as something
        // other than 0.
        Assert.Equal(0, letters.Position);
    }

    [Fact]
    public void All_that_was_taken_out_stands_in_the_history()
    {
        Receive(5);
        UI_Gift.Open();
        WaitFor("UI_Gift");
        Tap("UI_Gift/Toggle_Friend");
        Tap("UI_Gift/Btn_AcceptAll");
        WaitFor("UI_Gift_GetAttachMentAll");
        Tap("UI_Gift_GetAttachMentAll/BtnOK");
        Assert.True(Sees("UI_Gift/Tishi"));

        Tap("UI_Gift/Btn_History");
        WaitFor("UI_Gift_History");
        Assert.Equal("1/2", Text("UI_Gift_History/Pages/Page_Num"));
        Assert.Equal("<b>Odile", Text("UI_Gift_History/List[0]/_from"));
    }

    [Fact]
    public void What_she_had_already_is_said_to_be_unpicked_when_all_is_taken_out()
    {
        Receive(1, Dress);
        UI_Gift.Open();
        WaitFor("UI_Gift");
        Tap("UI_Gift/Toggle_Friend");
        Tap("UI_Gift/Btn_AcceptAll");
        WaitFor("UI_Gift_GetAttachMentAll");
        // One letter with one dress makes two rows: the dress itself, marked as had, and below it
        // a row with a count.
        Assert.Equal(Texts.UI_ItemGet.Had, Text("UI_Gift_GetAttachMentAll/List[0]/_text"));
        Assert.Contains("×", Text("UI_Gift_GetAttachMentAll/List[1]/_text"));
    }

    [Fact]
    public void Letters_that_dont_come_arent_mistaken_for_others()
    {
        Receive(1);
        UI_Gift.Open();
        WaitFor("UI_Gift");
        // Only the next request is refused. The first tap therefore has to leave the window on
        // GIFT_SYSTEM, and the second one gets its letters.
        TestServer.Current.Faults.RefuseNext("gift/getlist", ErrorCode.NoAnswer);
        Tap("UI_Gift/Toggle_Friend");
        Wait(1);
        Assert.Equal(GiftTypeEnum.GIFT_SYSTEM, UIManager.GetUI<UI_Gift>()!.Type);
        Tap("UI_Gift/Toggle_Friend");
        Wait(1);
        Assert.Equal((GiftTypeEnum.GIFT_USER, "<b>Odile"), (UIManager.GetUI<UI_Gift>()!.Type, Text("UI_Gift/List[0]/_from")));
    }

    [Fact]
    public void Every_letter_of_the_town_has_its_words()
    {
        foreach (var letter in LetterTemplate.All)
            foreach (var key in new[] { $"Letter.{letter.ID}", $"Letter.{letter.ID}.Text" }) Assert.NotNull(Localization.Find(key));
    }

    /// From herself, under a name that could be taken for markup.
    void Receive(int presents, int gift = Cake) =>
        Finish(TestServer.Current.For(Player.Me.AccountId, (player, world) =>
        {
            // The tag stays open and the tests compare the whole name, so a text that read it as
            // markup would lose its first three characters.
            player.Get<Profile>().Nickname = "<b>Odile";
            for (var i = 0; i < presents; i++) Post.Give(world, player, player, new TemplateIDCount(gift, 1));
            return true;
        }));
}
