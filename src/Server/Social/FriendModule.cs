namespace Hemline.GameServer;

public sealed class FriendModule(Account player, World world) : IFriend, ILogin
{
    const int Pep = 3, Recommended = 8, MostAsked = 60, FirstFriends = 3, FirstApplications = 2;

    readonly Friends friends = player.Get<Friends>();
    readonly Rows<VisitingCard> cards = world.Rows<VisitingCard>();

    public void LogIn(LoginResponseData_Player login)
    {
        // Comes before the lists are built, so that the first login already shows the neighbours.
        MeetNeighbours();
        (login.friend_data, login.friendmaxnum) = (get(), Friend_Data.Most);
    }

    public FriendAll_Data get() => new(Lists, [.. player.Get<PepSent>(Every.Day).To]);

    Friend_Data Lists => new([.. friends.All.Select(Describe), .. friends.Company().Select(stranger => stranger.AsFriend(world.Now))], [.. friends.Waiting().Select(Describe)]);

    FriendList_Data Describe(string openid) =>
        PVPStrangerTemplate.Find(openid)?.AsFriend(world.Now) ?? world.CardOf(openid).ToReply();

    /// Nobody begins alone: some wave from the first day on, and some have already asked.
    void MeetNeighbours()
    {
        if (friends.HasNeighbours) return;
        friends.HasNeighbours = true;
        // Five are drawn at once without repeats and then split, three as friends and two as
        // applicants, so nobody is both. The split needs at least three townspeople in the table.
        string[] all = [.. Some([.. PVPStrangerTemplate.All], FirstFriends + FirstApplications).Select(stranger => stranger.OpenID)];
        friends.Neighbours.AddRange(all[..FirstFriends]);
        friends.Applied.AddRange(all[FirstFriends..]);
    }

    /// Players who have been here lately. If there are too few, townspeople like company, too.
    public RecommendFriend_Data recommend()
    {
        // Of the 60 cards seen last, without her own, those she knows drop out, and up to eight of
        // the rest are drawn by chance.
        var players = Some([.. cards.Where($"Player <> {player.Id} ORDER BY LastLogin DESC LIMIT {MostAsked}").Where(card => !friends.Know(card.Player))], Recommended);
        // HaveRoomFor looks only at whether it gets a neighbour, not at which, so the first one
        // can stand for them all here.
        PVPStrangerData[] neighbours = friends.HaveRoomFor(PVPStrangerTemplate.All[0]) ? [.. PVPStrangerTemplate.All.Where(stranger => !friends.Know(stranger.OpenID))] : [];
        // Townspeople fill what is missing: with five players found, at most three of them come
        // along.
        return new([.. players.Select(card => card.ToReply()), .. Some([.. neighbours], Recommended - players.Length).Select(stranger => stranger.AsFriend(world.Now))]);
    }

    /// <summary>
    /// Draws without repeats by taking each pick out of the list it was given, so callers must hand
    /// over a copy. A list shorter than most comes back whole, in random order.
    /// </summary>
    T[] Some<T>(List<T> all, int most)
    {
        List<T> some = [];
        while (some.Count < most && all.Count > 0)
        {
            var next = player.Random(all.Count);
            some.Add(all[next]);
            all.RemoveAt(next);
        }
        return [.. some];
    }

    public FriendList_Data search(string openid) => PVPStrangerTemplate.Find(openid)?.AsFriend(world.Now) ?? VisitingCard.Of(world.Visit(openid)).ToReply();

    static bool IsNeighbour(string openid) => PVPStrangerTemplate.Find(openid) != null;

    public void invite(string openid)
    {
        if (openid == player.Id) throw new Refused(ErrorCode.HerOwnNumber);
        if (friends.Know(openid)) throw new Refused(ErrorCode.FriendsAlready);
        var neighbour = PVPStrangerTemplate.Find(openid);
        // The neighbour is null for a player, which makes this the question of the larger friend
        // list and not of the six places.
        if (!friends.HaveRoomFor(neighbour)) throw new Refused(ErrorCode.NoRoomForFriends);

        // Whoever has asked herself, or lives next door, needn't be asked twice.
        if (neighbour != null || friends.Applied.Contains(openid))
        {
            Befriend(openid);
            player.Notify(SyncFlag.Friend);
            return;
        }
        var other = world.Player(openid);
        // Asking again while the first application waits changes nothing and isn't refused.
        if (other.Get<Friends>().Applied.Contains(player.Id)) return;
        other.Get<Friends>().Applied.Add(player.Id);
        other.Notify(SyncFlag.Friend);
    }

    public Friend_Data @operator(string[] openids, int approve)
    {
        // Ids that never applied are dropped. False sorts before true, so players come before
        // townspeople.
        string[] asked = [.. openids.Distinct().Where(friends.Applied.Contains).OrderBy(IsNeighbour)];
        if (asked.Length == 0) throw new Refused(ErrorCode.NotApplied);
        if (approve == 1) Accept(asked);
        else friends.Applied.RemoveAll(asked.Contains);
        return Lists;
    }

    /// As many as there is room for, players first. The others go on waiting.
    void Accept(string[] asked)
    {
        var accepted = 0;
        foreach (var openid in asked)
        {
            // Asked anew for each one, since every Befriend takes up room.
            if (!friends.HaveRoomFor(PVPStrangerTemplate.Find(openid))) continue;
            // Skips somebody whose own list is full; otherwise Befriend would throw and end the
            // loop for those after her.
            if (!IsNeighbour(openid) && !world.Player(openid).Get<Friends>().HaveRoomFor(null)) continue;
            Befriend(openid);
            accepted++;
        }
        // Nothing has changed if nobody was accepted, so the first one asked still shows the
        // reason: if there is room for her here, it was her own list that was full.
        if (accepted == 0) throw new Refused(friends.HaveRoomFor(PVPStrangerTemplate.Find(asked[0])) ? ErrorCode.NoRoomWithHer : ErrorCode.NoRoomForFriends);
    }

    void Befriend(string openid)
    {
        friends.Applied.Remove(openid);
        if (IsNeighbour(openid))
        {
            friends.Neighbours.Add(openid);
            return;
        }
        var other = world.Player(openid);
        var hers = other.Get<Friends>();
        if (!hers.HaveRoomFor(null)) throw new Refused(ErrorCode.NoRoomWithHer);
        // Both lists change together, and an application of the player's that waits on the other
        // side is settled with them.
        friends.All.Add(openid);
        hers.All.Add(player.Id);
        hers.Applied.Remove(player.Id);
        other.Notify(SyncFlag.Friend);
    }

    public Friend_Data delete(string openid)
    {
        // For a player's id this removes nothing; only a friendship between players has another
        // side to undo below.
        friends.Neighbours.Remove(openid);
        if (friends.All.Remove(openid))
        {
            var other = world.Player(openid);
            other.Get<Friends>().All.Remove(player.Id);
            other.Notify(SyncFlag.Friend);
        }
        return Lists;
    }

    public string[] sendpower(string[] openids)
    {
        Systems.MustBeOpen(player, SystemID.Friends);
        var sent = player.Get<PepSent>(Every.Day).To;
        string[] due = [.. openids.Distinct().Where(openid => friends.Know(openid) && !sent.Contains(openid))];
        if (due.Length == 0) throw new Refused(ErrorCode.PepIsSent);
        foreach (var openid in due)
        {
            // A neighbour has the same in her hand when she opens the door. Whoever moves in after others have answered has none left today.
            if (PVPStrangerTemplate.Find(openid) is not { } neighbour) Post.Give(world, player, world.Player(openid), new TemplateIDCount(ItemID.Power, Pep));
            else if (sent.Count(IsNeighbour) < Friends.MostNeighbours) Post.Give(world, neighbour, player, new TemplateIDCount(ItemID.Power, Pep));
            // This is the day's own list, so the count of neighbours above grows within the loop.
            // A neighbour who had nothing left to give is noted as well and can't be asked again
            // today.
            sent.Add(openid);
        }
        Goals.Count(player, Goal.SendPep, due.Length);
        return [.. sent];
    }
}
