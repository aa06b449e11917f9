/*
 * Runs an outfit contest by season: a player enters an outfit, is shown others to give stars to,
 * claims gifts for the votes she has cast, and reads the rankings. AppreciationBook holds her own
 * progress in each season, while AppreciationRanks holds the posters and their stars. The open
 * season is picked once when the module is created, and whatever goes through Season is refused if
 * there is none. Beat settles the seasons that have ended and posts what is still due.
 */
namespace Hemline.GameServer;

public sealed class AppreciationModule(Account player, World world) : IAppreciation, IHeartbeat
{
    /// In seconds. Who changes her mind has the time for a cup of tea.
    const uint Pause = 600;
    const int MostPraises = 300, MostStars = 5, Ranked = 100;

    readonly AppreciationBook book = player.Get<AppreciationBook>();
    readonly AppreciationSeasonData? season = AppreciationSeasonTemplate.All.FirstOrDefault(world.IsOpen);
    AppreciationRanks? ranks;

    AppreciationSeasonData Season => season ?? throw new Refused(ErrorCode.NotOpen);
    /// <summary>
    /// Built on first use, because Season throws when nothing is open and getinfo must still answer
    /// then.
    /// </summary>
    AppreciationRanks Ranks => ranks ??= new(world, Season);
    /// <summary>
    /// Creates the record of the season on first access, even when she only looks at getinfo. Beat
    /// settles only seasons that have such a record.
    /// </summary>
    AppreciationVisit Visit => book.Seasons.TryGetValue(Season.ID, out var visit) ? visit : book.Seasons[Season.ID] = new();
    ulong NextEntry => world.Due(Visit.NextEntry, Pause);

    public AppreciationInfoResponseData getinfo() => season == null ? new(0, 0, [], -1, 0, 0, 0, 0, 0, 0, []) : Describe(Ranks.Find(player.Id));

    /// <summary>
    /// Place -1 and role 0 say that she hasn't entered. A piece that isn't among her items, such as
    /// a lent one, goes out with guid 0.
    /// </summary>
    AppreciationInfoResponseData Describe(AppreciationPoster? own) => new(
        Season.ID, own?.RoleID ?? 0, [.. (own?.Equips ?? []).Select(piece => new AppreciationEquipData(player.Items.FirstOrDefault(item => item.TemplateID == piece)?.Guid ?? 0, piece))],
        own == null ? -1 : Ranks.PlaceOf(own), Ranks.Total, own?.Stars ?? 0, Visit.Praises, MostPraises, Visit.Gift, Visit.Entered, Season.RequireEquip);

    public GetJoinIntervalData getlastjointime()
    {
        var own = season == null ? null : Ranks.Find(player.Id);
        // Seconds until she may enter again. Max keeps the unsigned subtraction from wrapping:
        // with NextEntry at 1600 it gives 600 at time 1000, and 0 at time 2000.
        return new(own == null ? 0 : (int)(Math.Max(NextEntry, world.Now) - world.Now), own == null ? -1 : Ranks.PlaceOf(own), own?.Stars ?? 0);
    }

    /// What the season asks for and she doesn't have is lent.
    public AppreciationInfoResponseData join(int roleid, long[] equips_guid, int[] equips_templateid, int? season)
    {
        Systems.MustBeOpen(player, SystemID.Appreciation);
        if (season != null && season != Season.ID) throw new Refused(ErrorCode.OtherTopic);
        var visit = Visit;
        player.Get<Heroines>().Find(roleid);
        if (visit.Entered >= Season.JoinLimit) throw new Refused(ErrorCode.LimitReached);
        if (NextEntry > world.Now) throw new Refused(ErrorCode.EnteredJustNow);

        var own = player.Wears(roleid, [.. equips_guid.Where(guid => guid != 0)]);
        // Lends each required piece that isn't among those she has put on, even if she owns it.
        EquipItemTemplateData[] lent = [.. Season.RequireEquip.Except(own.Select(piece => piece.TemplateID)).Select(EquipItemTemplate.Row)];
        var covered = own.Covered();
        // A lent piece may not take a place that her own pieces cover, but only both together have
        // to make her dressed.
        if (Array.Exists(lent, piece => covered.Meets(piece.Position))) throw new Refused(ErrorCode.DontGoTogether);
        if (!(covered | lent.Covered()).IsDressed()) throw new Refused(ErrorCode.NotDressed);

        // The count and the pause are set only after the entry is saved, so a refusal costs her
        // neither.
        var poster = Ranks.Enter(player.Id, roleid, [.. own.Concat(lent).Select(piece => piece.TemplateID)]);
        (visit.Entered, visit.NextEntry) = (visit.Entered + 1, world.Now + Pause);
        return Describe(poster);
    }

    /// What hangs there since today comes first, then whoever hasn't had her vote today, and nobody twice running.
    public AppreciationViewPlayerData viewnext()
    {
        MustBeVoting();
        var praised = player.Get<AppreciationToday>(Every.Day).Praised;
        AppreciationPoster[] others = [.. Ranks.LeastSeen().Where(poster => poster.Player != player.Id && poster.Player != book.LastSeen)];
        var fresh = Array.FindAll(others, poster => !praised.Contains(poster.Player));
        // Chooses among new posters without her vote, else among any without it, else among all,
        // and then the last number of the answer is 1. Players' posters always count as new, those
        // of the town only on some days.
        var turn = Array.Exists(fresh, poster => poster.IsNew) ? Array.FindAll(fresh, poster => poster.IsNew) : fresh.Length > 0 ? fresh : others;
        var next = Ranks.Dress(turn[player.Random(turn.Length)]);
        book.LastSeen = next.Player;
        return new(next.Player, NameOf(next.Player), next.RoleID, next.Equips, Ranks.PlaceOf(next), Ranks.Total, next.Stars, fresh.Length > 0 ? 0 : 1);
    }

    void MustBeVoting()
    {
        Systems.MustBeOpen(player, SystemID.Appreciation);
        if (world.Now <= Season.StartPraiseTime) throw new Refused(ErrorCode.NotOpen);
    }

    /// One vote a day for each.
    public AppreciationPraiseResponseData praise(int star, string openid)
    {
        MustBeVoting();
        var (visit, today) = (Visit, player.Get<AppreciationToday>(Every.Day));
        if (star is < 1 or > MostStars || openid == player.Id || Ranks.Find(openid) is not { } poster) throw new Refused(ErrorCode.NobodyToPraise);
        if (today.Praised.Contains(openid)) throw new Refused(ErrorCode.PraisedToday);
        if (visit.Praises >= MostPraises) throw new Refused(ErrorCode.LimitReached);

        today.Praised.Add(openid);
        visit.Praises++;
        // Praise saves the stars and returns a changed copy, while the cached posters of the town
        // keep the old number, so the answer has to use the copy.
        var praised = Ranks.Praise(poster, star);
        return new(openid, NameOf(openid), Ranks.PlaceOf(praised), Ranks.Total, praised.Stars, visit.Praises);
    }

    public GetAppreciationPraiseGiftResponseData praise_reward(int id)
    {
        var visit = Visit;
        // Accepts only the gift that After names for the last one claimed, so she can't pick an id
        // freely.
        if (AppreciationPraiseGiftTemplate.After(visit.Gift) is not { } gift || gift.ID != id || visit.Praises < gift.PraiseCount) throw new Refused(ErrorCode.GiftNotEarned);
        visit.Gift = id;
        return new(id, [player.Grant(Worth(gift, world.Now))]);
    }

    /// <summary>
    /// The amount depends on the time given: the moment of claiming in praise_reward, the last
    /// second of the season in SendRoses.
    /// </summary>
    TemplateIDCount Worth(AppreciationPraiseGiftData gift, ulong time) => new(gift.GiftItemID, gift.CountAt(time, player.Favour(card => card.AppreciationRewardAdd)));

    public GetAppreciationRankListResponseData get_world_ranklist() => new([.. Ranks.Best(Ranked).Select(Rank)]);

    /// She among them, if there are any.
    public GetAppreciationRankListResponseData get_friend_ranklist()
    {
        AppreciationPoster[] friends = [.. player.Get<Friends>().Everybody().Select(Ranks.Find).OfType<AppreciationPoster>()];
        var all = friends.Length > 0 && Ranks.Find(player.Id) is { } own ? friends.Append(own) : friends;
        return new([.. all.OrderByDescending(poster => poster.Stars).Select(Rank)]);
    }

    /// <summary>
    /// Someone of the town has no card to look up, so her name and picture stay empty.
    /// </summary>
    AppreciationRankListData Rank(AppreciationPoster poster)
    {
        if (PVPStrangerTemplate.Find(poster.Player) is { } stranger) return new(poster.Player, "", "", stranger.Exp, poster.Equips, poster.Stars, stranger.Frame);
        var card = world.CardOf(poster.Player);
        return new(poster.Player, card.Nickname, card.Head, card.Exp, poster.Equips, poster.Stars, card.HeadFrame);
    }

    string NameOf(string openid) => PVPStrangerTemplate.Find(openid) == null ? world.Player(openid).Get<Profile>().Nickname : "";

    /// Only of those who have entered. Without a role she hasn't yet.
    public PlayerViewData getplayerview(string openid)
    {
        if (Ranks.Find(openid) is not { } poster) return openid == player.Id ? player.SeenAs(0, []) : throw new Refused(ErrorCode.NotRanked);
        // Posters of the town carry no pieces until Dress fills them in.
        return PVPStrangerTemplate.Find(openid) is { } stranger
            ? stranger.In(Ranks.Dress(poster).Equips, world.Now)
            : world.Player(openid).SeenAs(poster.RoleID, poster.Equips);
    }

    /// Nobody votes any more in a season that is over. So each player's prize can wait until she is back.
    public void Beat()
    {
        if (season != null) player.BeatAt(season.EndTime);
        foreach (var over in AppreciationSeasonTemplate.All.Where(row => row.ID > book.PaidSeason && row.EndTime <= world.Now && book.Seasons.ContainsKey(row.ID)))
        {
            // Returns instead of going on, since settling a later season first would raise
            // PaidSeason past this one and its prizes would be lost.
            if (over.SendAwardTime > world.Now)
            {
                player.BeatAt(over.SendAwardTime);
                return;
            }
            // Marked before anything is sent, so that a later beat passes this season over.
            book.PaidSeason = over.ID;
            SendRoses(over, book.Seasons[over.ID]);
            // Ranks built for a closed season stop their clock at its end, so her place doesn't
            // depend on how late she comes back.
            var standing = new AppreciationRanks(world, over);
            if (standing.Find(player.Id) is not { } own) continue;
            var place = standing.PlaceOf(own);
            if (PVPRewardUIConfigTemplate.ForPlace(SeasonRewardType.AppreciationPlace, place) is { } reward) Post.Send(world, player, "Appreciation.SeasonEnd", $"{place}", reward);
        }
    }

    /// What her votes have earned and she never fetched, as much as on the last day, also if she has hung up nothing herself.
    void SendRoses(AppreciationSeasonData over, AppreciationVisit visit)
    {
        AppreciationPraiseGiftData[] left = [.. AppreciationPraiseGiftTemplate.All.Where(gift => gift.ID > visit.Gift && gift.PraiseCount <= visit.Praises)];
        if (left.Length == 0) return;
        // The highest ID stands for all that were sent: with Gift at 2 and gifts 3 and 4 earned,
        // both go into one bundle and Gift becomes 4.
        visit.Gift = left.Max(gift => gift.ID);
        Post.Send(world, player, "Appreciation.Over", $"{visit.Praises}", Post.Bundle(left.Select(gift => Worth(gift, over.EndTime - 1))));
    }
}

/// What the contest remembers of a player.
public sealed class AppreciationBook
{
    public Dictionary<int, AppreciationVisit> Seasons { get; set; } = [];

    /// Whom she was shown last.
    public string LastSeen { get; set; } = "";
    /// <summary>
    /// ID of the last season settled; Beat looks only at higher ones.
    /// </summary>
    public int PaidSeason { get; set; }
}

/// What she has done in one season.
public sealed class AppreciationVisit
{
    public int Entered { get; set; }

    /// From when on she may enter another outfit.
    public ulong NextEntry { get; set; }
    /// <summary>
    /// Votes she has given, not received; they earn the gifts.
    /// </summary>
    public int Praises { get; set; }

    /// The last that she has claimed.
    public int Gift { get; set; }
}

/// Who has had her vote today.
public sealed class AppreciationToday
{
    public List<string> Praised { get; set; } = [];
}
