/*
 * Answers a player's calls in the gallery: browsing works, praising them, and following or
 * blacklisting people. Her own state is in GalleryVisits, while works, authors and praises are
 * rows that others read too, so a call such as praise has to update both sides. Rows are saved as
 * changed copies, which means that a local work or author keeps its old numbers after Save. LogIn
 * sends limits and state together, and Tell later sends only what can change during play.
 */
namespace Hemline.GameServer;

public sealed partial class GalleryModule(Account player, World world) : IGallery, ILogin, IHeartbeat, IChanges
{
    const string Published = "gallery";

    /// <summary>
    /// MostSeen is both how many of the newest works are considered for recommendation and how many
    /// seen ones are remembered.
    /// </summary>
    const int PublishesADay = 3, PraiseForReward = 10, Hooks = 10, MostFollowed = 99, Batch = 8, MostSeen = 200, TopWorks = 6, MostPraisedTold = 500;

    readonly GalleryVisits visits = player.Get<GalleryVisits>();
    readonly GalleryWorks works = new(world);
    readonly Rows<GalleryPraise> praises = world.Rows<GalleryPraise>();

    int PublishesLeft => Math.Max(0, PublishesADay - player.Used(Published, Every.Day));

    // What she hears by herself

    public void LogIn(LoginResponseData_Player login)
    {
        works.HangNeighbours();
        // Guests come in before the reply is built, so that it already counts them.
        Guests.LetIn();
        login.gallery = new(
            MostFollowed, PraiseForReward, GalleryVisits.MostPraise, GalleryVisits.SecondsAPraise, PublishesLeft, visits.Count, visits.PraiseAt(world.Now), Praised,
            visits.LastPraise(world.Now), visits.Guests, visits.LastGuest);
    }

    GalleryGuests Guests => new(player, world, works);

    /// <summary>
    /// The limit applies before Counts does, so lapsed praise takes up some of these places and the
    /// list may be shorter.
    /// </summary>
    string[] Praised => [.. praises.Where($"Player = {player.Id} ORDER BY Time DESC LIMIT {MostPraisedTold}").Where(Counts).Select(praise => praise.Keyname)];

    /// <summary>
    /// Praise for a player's work counts for good, that for a neighbour's room only until
    /// Rearranged has passed. With 50 such rooms and 10 praises to a reward that is 50 / 10 = 5
    /// days.
    /// </summary>
    bool Counts(GalleryPraise praise) => NeighboursRoomTemplate.Find(praise.Keyname) == null || world.Now < praise.Time + Rearranged;

    /// By then those who live in the town have moved their furniture, and their rooms can be praised anew: enough of them for one reward a day.
    ulong Rearranged => (ulong)works.NeighboursRooms * Calendar.DaySeconds / PraiseForReward;

    /// Praise comes back while she plays, and somebody may look in.
    public void Beat()
    {
        if (Guests.LetIn()) player.Tell<GalleryModule>();
        var praise = visits.PraiseAt(world.Now);
        // Asks for a beat when the next point is due. With 7 points at second 1000 and now 5000,
        // two have come back, the last at 4600, so the next beat is at 6400.
        if (praise < GalleryVisits.MostPraise) player.BeatAt(visits.LastPraise(world.Now) + GalleryVisits.SecondsAPraise);
        // Told is what her game last heard, so a beat that changes nothing sends nothing about
        // praise.
        if (praise == visits.Told) return;
        visits.Told = praise;
        player.Tell<GalleryModule>();
    }

    public void Tell(UpdatePlayer_Data changes) => changes.gallery = new(visits.LastPraise(world.Now), visits.PraiseAt(world.Now), PublishesLeft, Praised, visits.Guests, visits.LastGuest);

    // Works

    public VisitGalleryOneWorkInfo getgalleryview(string keyname, int recommend)
    {
        var work = works.Find(keyname, recommend == 1 ? ErrorCode.NextWorkIsGone : ErrorCode.WorkIsGone);
        // Looking at her own work counts neither as a view nor towards the goal.
        if (work.Player != player.Id) work = See(work);
        return works.Show(work);
    }

    GalleryWork See(GalleryWork work)
    {
        works.Save(work with { Views = work.Views + 1 });
        // Removing before adding moves a work seen again to the end. That keeps the list free of
        // duplicates and its oldest entry at 0, which is the one dropped beyond MostSeen.
        visits.Seen.Remove(work.Keyname);
        visits.Seen.Add(work.Keyname);
        if (visits.Seen.Count > MostSeen) visits.Seen.RemoveAt(0);
        Goals.Count(player, Goal.VisitGallery);
        return work with { Views = work.Views + 1 };
    }

    /// What she hasn't seen yet comes first, and then what she saw the longest ago. So it never ends.
    public VisitGalleryGetRecommendListData getrecomend(int clear)
    {
        // IndexOf gives -1 for a work that she hasn't seen, which sorts it before the others. Seen
        // works have distinct positions, so Luck only shuffles the unseen ones.
        var open = works.Newest(0, MostSeen).Where(work => work.Player != player.Id && !visits.Blacklist.Contains(work.Player))
            .Select(work => (work.Keyname, Seen: visits.Seen.IndexOf(work.Keyname), Luck: player.Random(MostSeen))).OrderBy(work => work.Seen).ThenBy(work => work.Luck);
        string[] next = [.. open.Take(Batch).Select(work => work.Keyname)];
        // The first work is sent along in full. getahead doesn't go through See, so fetching a
        // work ahead of time isn't a view; getgalleryview counts it.
        return new(next, next.Length == 0 ? null : getahead(next[0]));
    }

    public VisitGalleryOneWorkInfo getahead(string keyname) => works.Show(works.Find(keyname, ErrorCode.NextWorkIsGone));

    public VisitGalleryWorkItemData[] getplayerworks(string openid, int index) => works.Page(index, from => works.By(openid, from));
    public VisitGalleryWorkItemData[] getnewlist(int index) => works.Page(index, from => works.Newest(from, VisitGallery.WorksOnPage));
    public VisitGalleryWorkItemData[] getactivity_class(int classid, int type, int index) => works.Page(index, from => works.In(classid, type, from));

    /// <summary>
    /// The number comes as text because FirstOf sends a theme's ClassID that way.
    /// </summary>
    public VisitGalleryWorkItemData[] gethistory(string activityid, int index) =>
        int.TryParse(activityid, out var theme) ? getactivity_class(theme, type: 0, index) : throw new Refused(ErrorCode.WorkIsGone);

    public VisitGalleryArtGalleryData getactivity_top()
    {
        var open = VisitGalleryClassTemplate.Open(world.Now);
        // Only the first page of each open theme competes for the top places.
        var best = open.SelectMany(theme => getactivity_class(theme.ClassID, type: 0, index: 0))
            .OrderByDescending(work => work.praisenum).Take(TopWorks);
        return new([.. best], FirstOf(VisitGalleryClassTemplate.Over(world.Now).OrderByDescending(theme => theme.EndTime)), FirstOf(open));
    }

    /// <summary>
    /// A theme without works is left out, so there can be fewer entries than themes.
    /// </summary>
    VisitGalleryWorkItemArtData[] FirstOf(IEnumerable<VisitGalleryClassData> themes) =>
    [
        .. from theme in themes
           let first = getactivity_class(theme.ClassID, type: 0, index: 0).FirstOrDefault()
           where first != null
           select new VisitGalleryWorkItemArtData(
               first.keyname, first.viewnum, first.praisenum, first.nickname, first.frameid, first.openid, $"{theme.ClassID}", theme.StartTime, theme.EndTime),
    ];

    public VisitGalleryPraiseData praise(string keyname)
    {
        Systems.MustBeOpen(player, SystemID.Gallery);
        var work = works.Find(keyname);
        if (work.Player == player.Id) throw new Refused(ErrorCode.HerOwnWork);
        if (praises.Find(player.Id, work.Keyname) is { } before && Counts(before)) throw new Refused(ErrorCode.PraisedAlready);
        if (visits.PraiseAt(world.Now) < 1) throw new Refused(ErrorCode.NoPraiseLeft);

        // Needs the check above: TakePraise subtracts one without looking, and would go below
        // zero.
        visits.TakePraise(world.Now);
        // The reply carries the new number, so the next beat needn't tell it again.
        visits.Told = visits.PraiseAt(world.Now);
        praises.Save(new(player.Id, work.Keyname, world.Now));
        works.Save(work with { Praise = work.Praise + 1 });
        var author = works.Author(work.Player);
        works.Save(author with { Praise = author.Praise + 1, LastPraise = world.Now });
        Goals.Count(player, Goal.Admire);

        visits.Count++;
        // The tenth praise pays and sets the count back, so the reply shows 0 together with the
        // reward.
        var reward = visits.Count < PraiseForReward ? null : new VisitGalleryPraiseRewardData([player.Grant(VisitGallery.Hook, Hooks)]);
        if (reward != null) visits.Count = 0;
        return new(visits.Count, PraiseForReward, visits.PraiseAt(world.Now), GalleryVisits.MostPraise, work.Praise + 1, reward);
    }

    public void delete(string keyname)
    {
        var work = works.Find(keyname);
        if (work.Player != player.Id) throw new Refused(ErrorCode.NotHerWork);
        works.TakeDown(work);
        world.Afterwards(() => GalleryPictures.Forget(world.Server, work.Keyname));
    }

    // People

    public VisitGalleryPlayerViewData getplayerview(string openid)
    {
        var author = works.Author(openid);
        return new(author.Works, author.Praise, author.Fans, visits.Follows.Contains(openid) ? 1 : 0, visits.Blacklist.Contains(openid) ? 1 : 0);
    }

    void MustBeSomebodyElse(string openid)
    {
        if (openid == player.Id) throw new Refused(ErrorCode.HerOwnNumber);
        // Townspeople are known by their template; for anybody else world.Player is asked, and its
        // result isn't needed.
        if (PVPStrangerTemplate.Find(openid) == null) world.Player(openid);
    }

    public VisitGalleryPlayerViewData follow(string openid)
    {
        MustBeSomebodyElse(openid);
        if (!visits.Follows.Contains(openid))
        {
            // The limit is tested only for a new name, so following somebody again at 99 isn't
            // refused.
            if (visits.Follows.Count >= MostFollowed) throw new Refused(ErrorCode.FollowsTooMany);
            visits.Follows.Add(openid);
            CountFan(openid, 1);
        }
        // Together with blacklist, which ends in unfollow, this keeps a person from being in both
        // lists.
        visits.Blacklist.Remove(openid);
        return getplayerview(openid);
    }

    public VisitGalleryPlayerViewData unfollow(string openid)
    {
        // Remove is true only if she did follow, so a repeated call can't take a second fan from
        // the author.
        if (visits.Follows.Remove(openid)) CountFan(openid, -1);
        return getplayerview(openid);
    }

    void CountFan(string openid, int more)
    {
        var author = works.Author(openid);
        works.Save(author with { Fans = author.Fans + more });
    }

    public VisitGalleryPlayerViewData blacklist(string openid)
    {
        MustBeSomebodyElse(openid);
        if (!visits.Blacklist.Contains(openid))
        {
            // A full list refuses before unfollow is reached, so she goes on following that
            // person.
            if (visits.Blacklist.Count >= VisitGallery.MostBlacklisted) throw new Refused(ErrorCode.BlacklistIsFull);
            visits.Blacklist.Add(openid);
        }
        return unfollow(openid);
    }

    public VisitGalleryPlayerViewData unblacklist(string openid)
    {
        // An earlier follow doesn't come back with this; she has to follow anew.
        visits.Blacklist.Remove(openid);
        return getplayerview(openid);
    }

    /// <summary>
    /// Townspeople have no card in the world, so theirs is made from the template, which is asked
    /// first.
    /// </summary>
    FriendList_Data Card(string openid) =>
        PVPStrangerTemplate.Find(openid)?.AsFriend(world.Now) ?? world.CardOf(openid).ToReply();

    public Blacklist_Data[] getblacklist() =>
    [
        .. visits.Blacklist.Select(Card).Select(card => new Blacklist_Data(card.openid, card.nickname, card.collect, card.hashkey, card.exp, card.lastlogintime, card.headframe)),
    ];

    public VisitGallerySocialData[] getfriend() => [.. player.Get<Friends>().Everybody().Select(Describe)];
    public VisitGallerySocialData[] getfollow() => [.. visits.Follows.Select(Describe)];

    VisitGallerySocialData Describe(string openid)
    {
        var (card, author) = (Card(openid), works.Author(openid));
        return new(openid, card.nickname, card.hashkey, card.exp, author.Works, author.Praise, author.LastPraise, card.headframe);
    }
}
