/*
 * Checks what the server gives for a whole suit, and what it does when a suit gets a further piece
 * later. Complete grants the pieces, and the tests then claim, sign in or let the server tick. To
 * play a suit that has grown, they take a piece away and change the Whole record, which says with
 * which pieces a suit was once finished. The missing piece must then come once, and only for a
 * suit that really was finished.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class SuitServerTests : PlayedServer
{
    static readonly SuitData encore = SuitTemplate.Row(1005);

    [Fact]
    public void A_doll_comes_with_the_last_piece_and_only_once()
    {
        var mabel = SignIn("mabel");
        // What is only lent completes nothing.
        Complete(mabel, until: Now + 3600);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Work.getwawapaper(encore.ID)));
        Complete(mabel);

        // The doll and the collection's award are separate claims: taking the doll leaves the
        // award to be claimed below.
        Assert.Equal(new(encore.WaWaPaper, 1), Assert.Single(mabel.Work.getwawapaper(encore.ID).items));
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Work.getwawapaper(encore.ID)));
        Assert.Equal(CollectionStatus.GotAward, mabel.Mission.get_collection_award(encore.ID).collection_info.status);
    }

    [Fact]
    public void Suits_without_a_doll_bring_none()
    {
        var nell = SignIn("nell");
        // She was granted nothing here, so this relies on a suit without a doll that she has whole
        // from the start. First throws if there is none.
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => nell.Work.getwawapaper(nell.Mission.get_collection().First(info => info.status == CollectionStatus.Complete && SuitTemplate.Row(info.suitid).WaWaPaper == 0).suitid)));
    }

    /// Her game may have been open while the server was renewed, so either can come first. What she then takes apart doesn't come back.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_suit_that_grows_stays_whole_once(bool isOnline)
    {
        var rose = SignIn("rose");
        Complete(rose);
        Assert.Equal(CollectionStatus.GotAward, rose.Mission.get_collection_award(encore.ID).collection_info.status);
        rose.Tick();
        var added = encore.EquipTemplateIDs[^1];
        // Makes it look as if the suit had been one piece shorter when she finished it: of pieces
        // a, b and c, she has lost c and the record names only a and b.
        rose.Do(player =>
        {
            player.Pay(added, player.Count(added));
            player.Get<Collections>().Whole[encore.ID] = encore.EquipTemplateIDs[..^1];
        });

        // The tick and the sign-in can both hand out the piece. Together they must still give one,
        // not two.
        if (isOnline) rose.Tick();
        rose.SignIn();
        Assert.Equal(1, rose.Count(added));
        // After she has given it away, the record has to show that she already had it, or signing
        // in would bring it again.
        rose.Do(player => player.Pay(added, 1));
        rose.SignIn();
        Assert.Equal(0, rose.Count(added));
    }

    /// Once towns knew only how many suits were whole. What lacks a piece besides the one that has grown since was never finished.
    [Fact]
    public void Only_the_suit_that_has_grown_is_finished_for_her()
    {
        var (tilda, grown) = (SignIn("tilda"), SuitTemplate.Row(1102));
        Complete(tilda);
        Complete(tilda, grown);
        tilda.Tick();
        // One suit loses its last piece and the other its second.
        int[] last = [encore.EquipTemplateIDs[^1], grown.EquipTemplateIDs[1]];
        tilda.Do(player =>
        {
            foreach (var piece in last) player.Pay(piece, player.Count(piece));
            // An empty record leaves only the pieces she owns to judge by.
            player.Get<Collections>().Whole = [];
        });

        tilda.SignIn();
        // In the order of last: encore stays without its piece, while 1102 gets the missing one
        // back.
        Assert.Equal([0, 1], last.Select(piece => tilda.Count(piece)));
    }

    /// <summary>
    /// Without a suit it is encore. With an until above 0 the pieces are lent up to that time, and
    /// with 0 they are hers.
    /// </summary>
    static void Complete(TestPlayer player, SuitData? suit = null, ulong until = 0) => player.Do(account =>
    {
        foreach (var piece in (suit ?? encore).EquipTemplateIDs) account.Grant(piece, endTime: until);
    });
}
