namespace Hemline.GameServer;

/// Whom a player dresses, and what has become of each.
public sealed class Heroines
{
    public Dictionary<int, Heroine> All { get; set; } = [];

    /// She whom the player dresses, and who goes to contests.
    public int Shown { get; set; }

    /// She who stands at home. While a contest takes somebody who is away, it's still the one before.
    public int AtHome { get => field == 0 ? Shown : field; set; }

    public Heroine Find(int role) => All.GetValueOrDefault(role) ?? throw new Refused(ErrorCode.NotYourHeroine);
}

public sealed class Heroine
{
    /// What she wears, by the numbers of the pieces.
    public long[] Equips { get; set; } = [];
    public long Background { get; set; }

    /// Empty until the player calls her something else.
    public string Name { get; set; } = "";
    public int Renamed { get; set; }
    public int Exp { get; set; }
    public int SkillLevel { get; set; } = 1;

    /// The levels whose reward she has been given.
    public List<int> Rewards { get; set; } = [];

    /// The day on which she came.
    public ulong Birthday { get; set; }

    public int Level => RoleLevelUpTemplate.GetRoleLevel(Exp);
}

/// What a heroine's skill is worth in a contest, in ten-thousandths: a factor for an attribute, something more for a tag.
public sealed record SkillValue(NewSkillData Row, int Value) : ISkillBonus
{
    public int AttributeAdd => Row.AttributeAdd;
    public int TagAdd => Row.TagAdd;
    public float AddCount => Value / 10000f;

    /// As the client hears of them when a contest begins.
    public static SkillValue[] Read(Dictionary<string, int> told) =>
        [.. told.Select(skill => new SkillValue(NewSkillTemplate.Row(int.Parse(skill.Key)), skill.Value))];
}

static class Joining
{
    /// She moves in with the clothes in which she came, with her own hair and face, and with a view.
    public static Heroine Join(this Account player, int role, ulong now)
    {
        var heroines = player.Get<Heroines>();
        if (heroines.All.TryGetValue(role, out var known)) return known;

        var row = CharacterTemplate.Row(role);
        foreach (var item in row.DefaultEquips.Concat(row.InitEquips).Append(row.InitBackground))
            if (item != 0 && player.Count(item) == 0) player.Grant(item);
        if (heroines.All.Count == 0) heroines.Shown = role;
        return heroines.All[role] = new()
        {
            Equips = [.. row.InitEquips.Select(player.GuidOf)],
            Background = player.GuidOf(row.InitBackground),
            Birthday = now,
        };
    }

    /// What she brings into a contest. The client hears of it when the contest begins.
    public static SkillValue[] SkillsOf(this Account player, int role)
    {
        var heroine = player.Get<Heroines>().Find(role);
        return
        [
            .. CharacterTemplate.Row(role).Skills.Where(skill => heroine.Level >= skill.Value).Select(skill => NewSkillTemplate.Row(skill.Key))
                .Select(row => new SkillValue(row, row.AddMin[row.BracketAt(heroine.SkillLevel)].Value)),
        ];
    }

    /// Only those that can do something for this topic.
    public static Dictionary<string, int> SkillsFor(this Account player, ITopic topic, int role) => player.SkillsOf(role)
        .Where(skill => topic.Attributes.Any(wanted => wanted.Key == skill.AttributeAdd) || topic.Tags.Any(wanted => wanted.Key == skill.TagAdd))
        .ToDictionary(skill => $"{skill.Row.ID}", skill => skill.Value);

    /// As the client hears of them.
    public static LoginResponseData_Character[] Heroines(this Account player) =>
        [.. player.Get<Heroines>().All.Select(pair => Describe(pair.Key, pair.Value))];

    public static LoginResponseData_Character Describe(int role, Heroine heroine) => new(
        role, heroine.Background, heroine.Equips, heroine.Name == "" ? CharacterTemplate.Row(role).NameIndex : heroine.Name,
        (ulong)heroine.Exp, (ulong)heroine.SkillLevel, heroine.Renamed, heroine.Birthday, [.. heroine.Rewards]);

    /// The number of what she owns of it, or 0.
    static long GuidOf(this Account player, int item) => player.Items.FirstOrDefault(stack => stack.TemplateID == item)?.Guid ?? 0;
}
