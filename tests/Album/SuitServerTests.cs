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

        Assert.Equal(new(encore.WaWaPaper, 1), Assert.Single(mabel.Work.getwawapaper(encore.ID).items));
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Work.getwawapaper(encore.ID)));
        Assert.Equal(CollectionStatus.GotAward, mabel.Mission.get_collection_award(encore.ID).collection_info.status);
    }

    [Fact]
    public void Suits_without_a_doll_bring_none()
    {
        var nell = SignIn("nell");
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => nell.Work.getwawapaper(nell.Mission.get_collection().First(info => info.status == CollectionStatus.Complete && SuitTemplate.Row(info.suitid).WaWaPaper == 0).suitid)));
    }

    static void Complete(TestPlayer player, ulong until = 0) => player.Do(account =>
    {
        foreach (var piece in encore.EquipTemplateIDs) account.Grant(piece, endTime: until);
    });
}
