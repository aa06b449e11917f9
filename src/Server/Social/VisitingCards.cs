namespace Hemline.GameServer;

/// What stands of a player in other people's lists, so that nobody has to look through her wardrobe for it.
[Stored("LastLogin")]
public sealed record VisitingCard([Key] string Player, string Nickname, string Head, int Exp, int Collect, ulong LastLogin, int HeadFrame)
{
    public static VisitingCard Of(Account player)
    {
        var profile = player.Get<Profile>();
        return new(player.Id, profile.Nickname, profile.Head, player.Count(ItemID.Exp), Belongings.CountClothes(player.Items), profile.LastLogin, player.HeadFrame);
    }

    public FriendList_Data ToReply() => new(Player, Nickname, Collect, Head, Exp, LastLogin, HeadFrame);
}

static class Introduced
{
    /// Lists of many players ask for their cards, so that no look at a ranking goes through a hundred accounts.
    public static VisitingCard CardOf(this World world, string openid) => world.Rows<VisitingCard>().Find(openid) ?? VisitingCard.Of(world.Player(openid));
}

/// Keeps hers as she is. She has one as soon as somebody can be seen on it.
public sealed class VisitingCards(Account player, World world) : ILogin, IHeartbeat
{
    public void LogIn(LoginResponseData_Player login) => Beat();

    public void Beat()
    {
        if (player.Get<Heroines>().All.Count > 0) world.Rows<VisitingCard>().Save(VisitingCard.Of(player));
    }
}
