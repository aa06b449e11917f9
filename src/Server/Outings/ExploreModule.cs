namespace Hemline.GameServer;

public sealed class ExploreModule(Account player, World world) : IExplore, ILogin, IHeartbeat
{
    const int Hour = 3600, Whole = 100;

    readonly Outings outings = player.Get<Outings>();

    /// If the clock was ahead when somebody left, she has only just gone.
    Dictionary<int, Outing> Away
    {
        get
        {
            foreach (var outing in outings.Away.Values.Where(outing => outing.Start > world.Now))
                (outing.Start, outing.End) = (world.Now, world.Now + outing.End - outing.Start);
            return outings.Away;
        }
    }

    public void LogIn(LoginResponseData_Player login) => login.explore = getexplore();

    /// It stays until somebody goes. The next morning the clothes have thought of something else: a place where nobody has been yet, or else whatever was longest ago.
    public GetExploreTopicData getexploretopic()
    {
        Systems.MustBeOpen(player, SystemID.Outings);
        var today = Calendar.Today(world.Now);
        if (outings.Topic == 0 || outings.Day != today)
        {
            var waiting = PlaceOf(outings.Topic);
            var longestAgo = ExploreTopicTemplate.All.Where(topic => topic.Place != waiting)
                .GroupBy(topic => (outings.Been.FindLastIndex(been => PlaceOf(been) == topic.Place), outings.Been.IndexOf(topic.ID))).MinBy(topics => topics.Key)!.ToArray();
            (outings.Topic, outings.Day) = (longestAgo[player.Random(longestAgo.Length)].ID, today);
        }
        return new(outings.Topic);

        static string? PlaceOf(int topic) => ExploreTopicTemplate.GetData(topic)?.Place;
    }

    public StartExploreData startexplore(int id, string[] items, long[] equips, int roleid)
    {
        Systems.MustBeOpen(player, SystemID.Outings);
        var heroines = player.Get<Heroines>();
        heroines.Find(roleid);
        if (heroines.AtHome == roleid) throw new Refused(ErrorCode.SheStaysHome);
        if (Away.ContainsKey(roleid)) throw new Refused(ErrorCode.SheIsAway);
        if (id == 0 || id != outings.Topic) throw new Refused(ErrorCode.NotThisTopic);

        var outfit = player.Wears(roleid, equips);
        if (Array.TrueForAll(outfit, piece => CharacterTemplate.Row(roleid).InitEquips.Contains(piece.TemplateID))) throw new Refused(ErrorCode.NothingToShow);

        var end = world.Now + (ulong)Pack(items);
        outings.Away[roleid] = new() { Topic = id, Pingjia = ExploreTopicTemplate.Row(id).GetPingjia(outfit), Equips = equips, Start = world.Now, End = end };
        outings.Topic = 0;
        outings.Been.Remove(id);
        outings.Been.Add(id);
        return new(end);
    }

    /// Takes the food out of her bag, and says for how many seconds it lasts.
    int Pack(string[] items)
    {
        GuidCount[] foods = Array.ConvertAll(items, text => GuidCount.Parse(text) ?? throw new Refused(ErrorCode.WontFitBasket));
        if (foods.Sum(food => (long)food.Count) is < 1 or > Picnic.Places) throw new Refused(ErrorCode.WontFitBasket);

        var seconds = 0;
        foreach (var (guid, count) in foods)
        {
            var lasts = player.Items.FirstOrDefault(item => item.Guid == guid) is { } food ? Picnic.SecondsOf(food.TemplateID) : throw new Refused(ErrorCode.NotEnough);
            if (lasts == 0) throw new Refused(ErrorCode.WontFitBasket);
            player.PayFrom(guid, count);
            seconds += lasts * count;
        }
        return seconds;
    }

    public GetExploreData[] getexplore() =>
        [.. Away.Select(away => Describe(away.Key, away.Value))];

    GetExploreData Describe(int role, Outing outing) => new(role, outing.End, outing.IsBackAt(world.Now) ? GetExploreData.IsBack : 0, outing.Topic, outing.Equips);

    /// She can also be called back before her time. Then she brings what she has come across by now.
    public FinishExploreData completeexplore(int roleid)
    {
        if (!Away.Remove(roleid, out var outing)) throw new Refused(ErrorCode.NothingToClaim);
        var (seconds, isBack, award) = (outing.SecondsAt(world.Now), outing.IsBackAt(world.Now), ExploreAwardTemplate.Row(outing.Pingjia));

        var (gold, exp) = (award.Gold * seconds / Hour, award.Exp * seconds / Hour);
        if (gold > 0) player.Grant(ItemID.Gold, gold);
        var heroine = player.Get<Heroines>().Find(roleid);
        heroine.Exp += exp;

        var topic = ExploreTopicTemplate.Row(outing.Topic);
        var finds = Enumerable.Range(0, seconds / (award.HoursAFind * Hour) + (isBack ? 1 : 0)).Select(_ => player.Draw(topic.Finds, find => find.Value).Key).ToArray();
        var postcard = isBack && player.Random(Whole) < award.Postcard ? FindPostcard(topic) : 0;
        if (isBack) Goals.Count(player, Goal.MeetOuting);
        return new(
            [.. finds.CountBy(item => item).Select(find => player.Grant(find.Key, find.Value))],
            new() { [$"{roleid}"] = (ulong)heroine.Exp }, postcard, gold, exp);
    }

    /// One that she hasn't got yet, from there if there is any.
    int FindPostcard(ExploreTopicData topic)
    {
        var stages = player.Get<Stages>();
        ItemTemplateData[] cards =
        [
            .. ItemTemplate.GetDatas(ItemType.PostCard)
                .Where(card => player.Count(card.TemplateID) == 0 && (!int.TryParse(card.ExtParam5, out var contest) || stages.IsCleared(contest))),
        ];
        if (cards.Where(card => card.ExtParam1.Contains($"/{topic.Place}-")).ToArray() is { Length: > 0 } fromThere) cards = fromThere;
        return cards.Length > 0 ? player.Grant(cards[player.Random(cards.Length)].TemplateID).templateid : 0;
    }

    /// Her client hears of each one who comes home.
    public void Beat()
    {
        foreach (var outing in Away.Values.Where(outing => !outing.IsTold))
            if (outing.IsBackAt(world.Now))
            {
                outing.IsTold = true;
                player.Notify(SyncFlag.Explore);
            }
            else player.BeatAt(outing.End);
    }
}

/// Who is away, and what the clothes of the next one would like to see.
public sealed class Outings
{
    public Dictionary<int, Outing> Away { get; set; } = [];

    /// 0 until somebody asks.
    public int Topic { get; set; }
    public long Day { get; set; }

    /// Each topic for which somebody has left, the last one last.
    public List<int> Been { get; set; } = [];
}

public sealed class Outing
{
    public int Topic { get; set; }
    public ExplorePingjia Pingjia { get; set; }
    public long[] Equips { get; set; } = [];
    public ulong Start { get; set; }
    public ulong End { get; set; }

    /// The player's client has been told that she is back.
    public bool IsTold { get; set; }

    public bool IsBackAt(ulong now) => End <= now;
    public int SecondsAt(ulong now) => (int)(Math.Min(now, End) - Start);
}
