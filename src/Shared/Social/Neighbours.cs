namespace Hemline;

/// Who comes to the fish hall lives in the town, and can be a friend. This is what one sees of her then.
public static class Neighbours
{
    /// What one of them has, the next one hasn't.
    const int Turns = 7919;
    const int LongestAway = 72_000;

    public static FriendList_Data AsFriend(this PVPStrangerData stranger, ulong now) =>
        new(stranger.OpenID, "", stranger.Clothes, "", stranger.Exp, now - (now + (ulong)(stranger.ID * Turns)) % LongestAway, stranger.Frame);

    /// Every day she dresses for something else.
    public static PlayerViewData AtHome(this PVPStrangerData stranger, ulong now)
    {
        var topic = stranger.PickBy(Calendar.Today(now), PVPTopicTemplate.All);
        return stranger.In(PVPStrangerTemplate.Dress(stranger, topic), now) with { bgid = stranger.PickBy(0, [.. ItemTemplate.GetDatas(ItemType.BackgroundImage)]).TemplateID };
    }

    /// In that outfit, wherever she wears it.
    public static PlayerViewData In(this PVPStrangerData stranger, int[] outfit, ulong now) =>
        new(stranger.OpenID, "", stranger.RoleID, outfit, stranger.Exp, "", stranger.Clothes, now, stranger.Title, bgid: 0);

    public static OtherPlayerInfo Card(this PVPStrangerData stranger, ulong now) => new(
        stranger.OpenID, "", LevelUpTemplate.GetLevel(stranger.Exp), stranger.Clothes, "", stranger.Exp, stranger.Title, now - (ulong)(stranger.Exp / 5 * Calendar.DaySeconds / 10),
        brief: "", ssstageTotal: stranger.RankScore / 16, TownShops.LevelOf(stranger.OpenID), stranger.Frame, roleexp: stranger.Exp);

    /// Where she stands among friends who have held this contest. It has no places to give if nobody can do well there.
    public static StageRank_Data? On(this PVPStrangerData stranger, StageData stage)
    {
        var (least, best) = (stage.ScoreFor(StagePingjia.A), stage.ScoreFor(StagePingjia.SS));
        return best <= least ? null : new(stranger.OpenID, (int)(least + (best - least) * (float)stranger.Skill) + stranger.ID, "", "", stranger.Frame, stranger.Exp);
    }

    /// What her wardrobe holds, and so what she can lend.
    public static bool Has(this PVPStrangerData stranger, int piece) => (stranger.ID + piece) * (long)Turns % 100 < stranger.Clothes / 5;

    extension(PVPStrangerData stranger)
    {
        public int Frame => stranger.PickBy(0, [.. ItemTemplate.GetDatas(ItemType.HeadFrame)]).TemplateID;
        int Title => stranger.PickBy(0, [.. ItemTemplate.GetDatas(ItemType.PlayerTitle)]).TemplateID;
        T PickBy<T>(long turn, IReadOnlyList<T> all) => all[(int)((stranger.ID + turn) * Turns % all.Count)];
    }
}
