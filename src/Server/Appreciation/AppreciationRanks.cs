namespace Hemline.GameServer;

/// An outfit for all to see, and how many stars players have given it. The town adds so many a week, since then.
[Stored("Season, Praise, Player")]
public sealed record AppreciationEntry([Key] int Season, [Key] string Player, int Praise, int RoleID, int[] Equips, int Weekly = 0, ulong Since = 0);

/// The stars that players have given somebody of the town.
[Stored]
public sealed record AppreciationApplause([Key] int Season, [Key] string Resident, int Stars);

/// Somebody on the wall, with all stars that she has by now. What those who live here wear is made up when somebody looks; it is new for a day.
public sealed record AppreciationPoster(string Player, int Stars, int RoleID, int[] Equips, bool IsNew = true);

/// Who has how many stars in a season. The whole town takes part in each, and votes as everybody does: a little every day.
public sealed class AppreciationRanks(World world, AppreciationSeasonData season)
{
    const ulong Week = 7 * Calendar.DaySeconds;

    /// Of those who come to the fish hall, every fifth measures others by herself.
    const int Apart = 5;
    const double MostStars = 5, StarsForAnEqual = 3.2;

    /// Whoever has been seen least is shown first; so many wait their turn together.
    const int Waiting = 60;

    readonly Rows<AppreciationEntry> entries = world.Rows<AppreciationEntry>();
    readonly Rows<AppreciationApplause> applause = world.Rows<AppreciationApplause>();
    readonly PVPTopicData topic = PVPTopicTemplate.Row(season.Topic);

    /// Nobody votes before the voting has begun, or after the season.
    readonly ulong now = Math.Clamp(world.Now, season.StartPraiseTime, season.EndTime);

    /// Some have looked at the wall before the voting begins.
    ulong Opening => season.StartPraiseTime - Calendar.DaySeconds;

    static IEnumerable<PVPStrangerData> Judges => PVPStrangerTemplate.All.Where((_, place) => place % Apart == 0);

    AppreciationPoster[] Residents => field ??= PostersOfTheTown();

    AppreciationPoster[] PostersOfTheTown()
    {
        var given = applause.All(season.ID).ToDictionary(one => one.Resident, one => one.Stars);
        return [.. PVPStrangerTemplate.All.Select(person => new AppreciationPoster(person.OpenID, StarsOf(person) + given.GetValueOrDefault(person.OpenID), person.RoleID, [], IsNew(person)))];
    }

    public int Total => entries.Count($"Season = {season.ID}") + Residents.Length;

    // Those who live here hang up something else every week, each on a day of her own, and keep their stars

    static ulong Late(PVPStrangerData person) => (ulong)(person.ID % 7) * Calendar.DaySeconds;
    bool IsNew(PVPStrangerData person) => (now - Opening + Late(person)) % Week < Calendar.DaySeconds;

    /// Some weeks are better than others, by up to a third.
    int StarsOf(PVPStrangerData person)
    {
        const int Weeks = 67, Middle = 33;
        var weekly = Judges.Sum(judge => Measure((double)person.Skill, (double)judge.Skill));
        var (stars, passed) = (0.0, now - Opening + Late(person));
        for (ulong week = 0; week * Week < passed; week++)
        {
            var (from, to) = (Math.Max(week * Week, Late(person)), Math.Min((week + 1) * Week, passed));
            var luck = (100 - Middle + (person.ID * 17 + season.ID * 7 + (int)week * 23) % Weeks) / 100.0;
            if (to > from) stars += weekly * luck * (to - from) / Week;
        }
        return (int)stars;
    }

    /// Nobody is so unkind as to give none.
    static double Measure(double score, double own) => Math.Clamp(StarsForAnEqual * score / Math.Max(own, 0.01), 1, MostStars);

    /// In what she hangs there this week. Each time she hears other words of the topic, and not the same as her neighbour.
    public AppreciationPoster Dress(AppreciationPoster poster)
    {
        if (PVPStrangerTemplate.Find(poster.Player) is not { } person) return poster;
        const int Ways = 12;
        var way = (int)((ulong)person.ID + (now - Opening + Late(person)) / Week) % Ways;
        var heard = topic with { ID = topic.ID * 100 + way, Attributes = Half(topic.Attributes, way), Tags = [topic.Tags[way % topic.Tags.Length]] };
        // What the season asks for is lent to her as to everybody.
        var taken = season.RequireEquip.Select(EquipItemTemplate.Row).Covered();
        return poster with { Equips = [.. PVPStrangerTemplate.Dress(person, heard).Where(piece => !EquipItemTemplate.Row(piece).Position.Meets(taken)), .. season.RequireEquip] };
    }

    /// The first and the second, the others, every other one, and so on.
    static KeyValuePair<int, Fraction>[] Half(KeyValuePair<int, Fraction>[] words, int way) =>
        [.. words.Where((_, place) => (way / 2 % 2 == 0 ? place / 2 : place) % 2 == way % 2).Select(word => new KeyValuePair<int, Fraction>(word.Key, words[0].Value))];

    /// How many the town gives an outfit in a week. Everybody measures it by her own.
    public int WeeklyFor(int[] equips)
    {
        var score = ScoreOf(equips);
        return (int)Judges.Sum(judge => Measure(score, ScoreOf(PVPStrangerTemplate.Dress(judge, topic))));
    }

    double ScoreOf(IEnumerable<int> equips) => (double)topic.Judge(equips.Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>()).GetTotalScore();

    // Players

    /// Another outfit begins anew: the stars were for the old one. But fresh paper draws people, and half of what she has missed comes at once.
    public AppreciationPoster Enter(string player, int role, int[] equips)
    {
        AppreciationEntry entry = new(season.ID, player, Praise: 0, role, equips, WeeklyFor(equips), now - (now - season.StartPraiseTime) / 2 - Calendar.DaySeconds);
        entries.Save(entry);
        return Show(entry);
    }

    AppreciationPoster Show(AppreciationEntry entry) =>
        new(entry.Player, entry.Praise + (int)((ulong)entry.Weekly * (now - Math.Min(now, entry.Since)) / Week), entry.RoleID, entry.Equips);

    /// Null if she hasn't entered.
    public AppreciationPoster? Find(string openid) =>
        Array.Find(Residents, poster => poster.Player == openid) ?? (entries.Find(season.ID, openid) is { } entry ? Show(entry) : null);

    public AppreciationPoster Praise(AppreciationPoster poster, int stars)
    {
        if (entries.Find(season.ID, poster.Player) is { } entry) entries.Save(entry with { Praise = entry.Praise + stars });
        else applause.Save(new(season.ID, poster.Player, (applause.Find(season.ID, poster.Player)?.Stars ?? 0) + stars));
        return poster with { Stars = poster.Stars + stars };
    }

    public int PlaceOf(AppreciationPoster poster) =>
        entries.Count($"Season = {season.ID} AND Praise + Weekly * ({now} - Since) / {Week} > {poster.Stars} AND Player <> {poster.Player}")
        + Residents.Count(other => other.Stars > poster.Stars && other.Player != poster.Player) + 1;

    public AppreciationPoster[] Best(int count) =>
    [
        .. entries.Where($"Season = {season.ID} ORDER BY Praise + Weekly * ({now} - Since) / {Week} DESC, Player DESC LIMIT {count}").Select(Show).Concat(Residents)
            .OrderByDescending(poster => poster.Stars).Take(count),
    ];

    public AppreciationPoster[] LeastSeen() => [.. entries.Where($"Season = {season.ID} ORDER BY Praise, Player LIMIT {Waiting}").Select(Show), .. Residents];
}
