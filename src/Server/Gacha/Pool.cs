namespace Hemline.GameServer;

/// A pool as one player finds it: what it can give her next, and how likely that is. Draws and the odds that she reads both come from here.
sealed class Pool(Account player, GachaBaseTemplateData row, GachaActivityTemplateData opening)
{
    const int Remembered = 100;

    readonly GachaBook book = player.Get<GachaBook>();

    public GachaBaseTemplateData Row => row;
    public GachaActivityTemplateData Opening => opening;

    public static Pool? Find(Account player, ulong now, int id) =>
        GachaBaseTemplate.GetData(id) is { } row && GachaActivityTemplate.GetActivityGachaData(id, now) is { } opening ? new(player, row, opening) : null;

    /// All equally likely, and together as likely as the weight says.
    public sealed record Group(int[] Items, int Weight, int Within = 0);

    TemplateIDCount[] About => GachaPoolTemplate.Row(opening.GachaConfig).AwardInfo;

    /// Packs are opened at once, so only the book knows whether one is out. A piece is out while she has it.
    public int[] Left => [.. About.Select(item => item.TemplateID).Where(item => !(ItemTemplate.IsPack(item) ? Obtained.Contains(item) : player.Count(item) > 0))];

    public int[] Obtained => book.Obtained.GetValueOrDefault(row.GachaID) is { } round && opening.BeganAt(round.Start) ? round.Items : [];

    Group[] Groups
    {
        get
        {
            var about = row.IsBox ? Left : [.. About.Select(item => item.TemplateID)];
            var groups = GachaChanceTemplate.All.Where(chance => chance.GachaID == row.GachaID)
                .Select(chance => new Group(chance.Items is [] ? [.. about.Where(item => StarsOf(item) == chance.Stars)] : chance.Items, chance.Weight, chance.Within))
                .Where(group => group.Items.Length > 0).ToArray();
            return groups is [] && about is not [] ? [new(about, 1)] : groups;
        }
    }

    /// How many draws until the best comes for certain; 1 is the next. Without a promise it is 0.
    public int Promised => Groups.FirstOrDefault(group => group.Within > 0) is { } best ? Math.Max(1, best.Within - Since) : 0;

    int Since => book.SinceRare.GetValueOrDefault(row.GachaID);

    /// What the next draw can bring.
    public Group[] Chances() => Promised == 1 ? [Groups.First(group => group.Within > 0)] : Groups;

    /// The last of ten makes good what the others have missed.
    Group[] FineChances() => [.. Chances().Where(group => Array.TrueForAll(group.Items, item => StarsOf(item) >= opening.BaseSign))];

    public TemplateIDNumber[] Draw(int number)
    {
        var drawn = new List<TemplateIDNumber>();
        while (drawn.Count < number)
        {
            var isPromiseOpen = number == 10 && drawn.Count == 9 && opening.LuckPool != "" && drawn.TrueForAll(item => StarsOf(item.templateid) < opening.BaseSign);
            drawn.Add(Draw(isPromiseOpen ? FineChances() : Chances()));
        }
        return [.. drawn];
    }

    TemplateIDNumber Draw(Group[] chances)
    {
        var group = player.Draw(chances, group => group.Weight);
        var item = group.Items[player.Random(group.Items.Length)];
        book.SinceRare[row.GachaID] = group.Within > 0 ? 0 : Since + 1;
        if (row.IsBox) book.Obtained[row.GachaID] = new(opening.StartTime, [.. Obtained, item]);
        return Hand(player, row.GachaID, item, About.FirstOrDefault(one => one.TemplateID == item)?.Count ?? 1);
    }

    /// So many to choose from. Nothing comes again before all else has had its turn, and never in the same row, which would be no choice.
    public int[] Offer(int number)
    {
        var kinds = Groups.SelectMany(group => group.Items).Distinct().Count();
        var offered = new List<int>();
        while (offered.Count < number)
        {
            var group = player.Draw(Groups, group => group.Weight);
            var item = group.Items[player.Random(group.Items.Length)];
            if (offered.Count(one => one == item) <= offered.Count / kinds && !IsInRow(item)) offered.Add(item);
        }
        return [.. offered];

        bool IsInRow(int item) => kinds >= GachaModule.EachOf && offered.Skip(offered.Count / GachaModule.EachOf * GachaModule.EachOf).Contains(item);
    }

    /// What the player takes, whether the Trunk chose it or she did.
    public static TemplateIDNumber Hand(Account player, int pool, int item, int num = 1)
    {
        var drawn = player.Get<GachaBook>().Drawn;
        drawn[pool] = [item, .. drawn.GetValueOrDefault(pool, []).Take(Remembered - 1)];
        return player.Grant(item, num);
    }

    static int StarsOf(int item) => EquipItemTemplate.GetData(item)?.Quality ?? ItemTemplate.GetData(item)?.Quality ?? 0;
}

public sealed class GachaBook
{
    /// Draws since a pool last gave the best that it has.
    public Dictionary<int, int> SinceRare { get; set; } = [];

    /// What came out of each pool, the latest first.
    public Dictionary<int, int[]> Drawn { get; set; } = [];

    /// What is out of each box, and in which of its openings.
    public Dictionary<int, BoxRound> Obtained { get; set; } = [];

    /// When a pool is free again.
    public Dictionary<int, ulong> NextFree { get; set; } = [];

    /// A choice that is paid for and not yet made.
    public SelectGachaServerData? Choice { get; set; }

    /// The opening in which ten were drawn for nothing.
    public Dictionary<int, ulong> FreeTen { get; set; } = [];

    /// How often she has drawn in each opening, in all its rounds: the same one comes again.
    public Dictionary<int, int> DrawsIn { get; set; } = [];

    /// What each opening has handed out in its last round.
    public Dictionary<int, BoxVisits> Visits { get; set; } = [];

    /// So many pages of side stories were open when she was last told.
    public int PagesOpen { get; set; }

    /// Pages of side stories that she has opened, and those that have paid.
    public HashSet<int> PagesRead { get; set; } = [];
    public HashSet<int> PagesPaid { get; set; } = [];
}

public sealed record BoxRound(ulong Start, int[] Items);

/// Next is when there is something again.
public sealed record BoxVisits(ulong Start, int Count, ulong Next);
