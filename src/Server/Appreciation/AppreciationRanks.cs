namespace Hemline.GameServer;

/// An outfit for all to see, and how many stars it has.
[Stored("Season, Praise, Player")]
public sealed record AppreciationEntry([Key] int Season, [Key] string Player, int Praise, int RoleID, int[] Equips);

/// The stars that players have given somebody of the town.
[Stored]
public sealed record AppreciationApplause([Key] int Season, [Key] string Resident, int Stars);

/// Who has how many stars in a season. Some of the town take part in each, and vote as everybody does.
public sealed class AppreciationRanks(World world, AppreciationSeasonData season)
{
    /// Of those who come to the fish hall, every fifth.
    const int Apart = 5;

    /// Whoever has been seen least is shown first; so many wait their turn together.
    const int Waiting = 60;

    readonly Rows<AppreciationEntry> entries = world.Rows<AppreciationEntry>();
    readonly Rows<AppreciationApplause> applause = world.Rows<AppreciationApplause>();
    readonly PVPTopicData topic = PVPTopicTemplate.Row(season.Topic);

    (PVPStrangerData Person, int[] Equips, decimal Score)[] Town => field ??=
    [
        .. PVPStrangerTemplate.All.Where((_, place) => place % Apart == 0)
            .Select(person => (person, equips: PVPStrangerTemplate.Dress(person, topic))).Select(one => (one.person, one.equips, ScoreOf(one.equips))),
    ];

    AppreciationEntry[] Residents => [.. Town.Select(one => new AppreciationEntry(
        season.ID, one.Person.OpenID, StarsFor(one.Equips) + (applause.Find(season.ID, one.Person.OpenID)?.Stars ?? 0), one.Person.RoleID, one.Equips))];

    public int Total => entries.Count($"Season = {season.ID}") + Town.Length;

    decimal ScoreOf(IEnumerable<int> equips) => topic.Judge(equips.Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>()).GetTotalScore();

    /// What the town gives an outfit. Everybody measures it by her own, and nobody is so unkind as to give none.
    public int StarsFor(int[] equips)
    {
        const int Most = 5;
        var score = ScoreOf(equips);
        return Town.Sum(one => (int)Math.Clamp(Most * score / Math.Max(1, one.Score), 1, Most));
    }

    /// Null if she hasn't entered.
    public AppreciationEntry? Find(string openid) =>
        PVPStrangerTemplate.Find(openid) == null ? entries.Find(season.ID, openid) : Array.Find(Residents, entry => entry.Player == openid);

    public void Enter(AppreciationEntry entry) => entries.Save(entry);

    public AppreciationEntry Praise(AppreciationEntry entry, int stars)
    {
        var praised = entry with { Praise = entry.Praise + stars };
        if (PVPStrangerTemplate.Find(entry.Player) == null) entries.Save(praised);
        else applause.Save(new(season.ID, entry.Player, (applause.Find(season.ID, entry.Player)?.Stars ?? 0) + stars));
        return praised;
    }

    public int PlaceOf(AppreciationEntry entry) =>
        entries.Count($"Season = {season.ID} AND Praise > {entry.Praise} AND Player <> {entry.Player}") + Residents.Count(other => other.Praise > entry.Praise && other.Player != entry.Player) + 1;

    public AppreciationEntry[] Best(int count) =>
        [.. entries.Where($"Season = {season.ID} ORDER BY Praise DESC, Player DESC LIMIT {count}").Concat(Residents).OrderByDescending(entry => entry.Praise).Take(count)];

    public AppreciationEntry[] LeastSeen() => [.. entries.Where($"Season = {season.ID} ORDER BY Praise, Player LIMIT {Waiting}"), .. Residents];
}
