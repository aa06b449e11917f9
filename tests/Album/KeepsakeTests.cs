/*
 * Checks what the album keeps: pictures won in contests, what is told of people, and postcards of
 * meetings with their unread marks. The first tests compare tables or refresh stage states in the
 * running game. The last one changes the player's data on the server, fetches the list anew and
 * looks at what the game still takes for unread.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class KeepsakeTests : PlayedGame
{
    [Fact]
    public void Every_picture_is_paid_by_the_contest_that_it_names()
    {
        var won = ItemTemplate.GetDatas(ItemType.AlbumCGShow).Where(picture => picture.ExtParam1 != "").ToArray();
        // Assert.All is content with an empty list, so this makes sure that there are pictures to
        // check.
        Assert.NotEmpty(won);
        Assert.All(won, picture => Assert.Contains(StageTemplate.Row(int.Parse(picture.ExtParam1)).First_Reward, prize => prize.TemplateID == picture.TemplateID));
    }

    [Theory]
    [InlineData("Npc.Septima1")]
    [InlineData("Npc.Septima1", 1010101)]
    [InlineData("Npc.Septima2", 1010206)]
    [InlineData("Npc.Septima3", 1010206, 1020110)]
    public void More_is_told_of_somebody_with_each_of_her_contests(string told, params int[] contests)
    {
        // The grade A is enough. The cases show that 1010101 alone changes nothing, 1010206 brings
        // the second text, and 1020110 on top of it the third.
        foreach (var contest in contests) StageManager.Instance.RefreshStageStatus(new StageStatusData(contest, StagePingjia.A));
        Assert.Equal(told, KnownPeople.ProfileOf(NPCTemplate.Row(1)).InfoIndex);
    }

    [Fact]
    public void On_a_card_names_are_only_names()
    {
        var card = XieHouPostcard.Of(Meeting("a") with { pname2 = "<b>{0}" })!;
        // The name holds a tag and a placeholder, and has to stand on the card in its Plain form,
        // so that neither takes effect.
        Assert.Contains(Localization.Plain("<b>{0}"), card.Words);
        Assert.Equal(("banners/dolls/rag-rabbit-smile", ""), (card.SelfPose, card.OtherPose));
        // A meeting that isn't in the tables gives no card instead of an error.
        Assert.Null(XieHouPostcard.Of(Meeting("b") with { id = 9999 }));
    }

    [Fact]
    public void A_meeting_that_gave_way_to_another_needs_no_reading()
    {
        var unread = PostcardManager.Instance;
        unread.AddNewMeetPostcardCache("kept");
        unread.AddNewMeetPostcardCache("replaced");
        // Written on the server's side, so the game learns only with the next list that just one
        // of its two unread meetings was kept.
        Finish(TestServer.Current.For(Player.Me.AccountId, (player, _) => player.Get<MeetPostcards>().Saved = [new(0, Meeting("kept"))]));

        // Fetching the list is what drops unread marks for meetings that are no longer in it.
        Finish(unread.GetMeetPostcardList());
        Assert.Equal((true, false), (unread.IsNewMeetPostcard("kept"), unread.IsNewMeetPostcard("replaced")));
        unread.RemoveMeetPostcardCache("kept");
        Assert.False(Features.HasNews(nameof(UI_AlbumDiary)));
    }

    /// Nobody has drawn the second doll.
    static XieHouPostcardData Meeting(string guid) => new(guid, time: 1_800_000_000, id: 101, "mabel", doll1: 740029, doll2: 1, "Rosalind", "Odette", "Mabel", "Linnea");
}
