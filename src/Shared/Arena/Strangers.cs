using System.Collections.Concurrent;

namespace Hemline;

/// Somebody who comes to the fish hall whether there are players or not, and stands where her row says. Taste decides what else doesn't.
[Table("pvp_strangers.txt")]
public sealed record PVPStrangerData(
    int ID, [Names("text")] string NameIndex, [Names("text")] string MottoIndex, [Names("picture")] string HeadIcon, [Names("role")] int RoleID, [Names("item")] int Hair, int RankScore,
    [Names("affix")] int[] Taste, [Since(1), Blank] int Pace)
{
    /// With a pace she competes every day, as players do: half of what a season brought her is there when the next one begins.
    public int ScoreIn(PVPSeasonData season, ulong now) =>
        Pace == 0 ? RankScore : Pace + (int)((ulong)Pace * (Math.Clamp(now, season.StartTime, season.EndTime) - season.StartTime) / (season.EndTime - season.StartTime));

    /// Among players she has her number behind this sign, and no name of her own.
    internal const char Sign = '~';

    public string OpenID => $"{Sign}{ID}";

    /// What she makes of a topic: so much of the best that anybody could wear.
    public decimal Skill => 0.08m + RankScore / 1650m;

    /// Whoever stands further up has been at it for longer.
    public int Exp => 100 + RankScore * 12;
    public int Clothes => 60 + RankScore / 4;
}

/// What whoever hears only the words of a topic would wear. It always falls short.
[Table("pvp_ideas.txt")]
public sealed record PVPIdeaData([Names("pvp_topics")] int Topic, KeyValuePair<int, Fraction>[] Attributes, KeyValuePair<int, Fraction>[] Tags) : ITopic;

public sealed partial class PVPStrangerTemplate
{
    const int Suits = 3;

    /// Those who stand nearer to one another never choose the same dress.
    const int Apart = 6;

    /// Everybody has good days and others: by so much she may be better or worse than she is.
    const int Form = 12;

    /// Yesterday's outfits aren't needed any more.
    const int MostKept = 10_000;

    /// With her hair. Nothing but a good dress and shoes looks as if she had been called away.
    const int Fewest = 4;

    /// Beside her clothes. More would hide her, and only whoever competes every day knows how to carry it.
    const int Extras = 4, MostExtras = 6;

    static readonly EquipType[] clothes = [EquipType.LianYiQun, EquipType.ShangZhuang, EquipType.QunZi, EquipType.KuZi, EquipType.WaZi, EquipType.XieZi];

    /// Nobody here hides her face or comes as somebody else, and what stands around her stays at home.
    static readonly EquipType[] unseen =
    [
        EquipType.TouFa, EquipType.MianJu, EquipType.MianSha, EquipType.ErDuo, EquipType.ChiBang, EquipType.WeiBa, EquipType.DiBan, EquipType.BeiJing, EquipType.QianJing, EquipType.HouJing,
        EquipType.DiaoDing, EquipType.WaWa,
    ];

    /// Further down they take the topic by its words.
    const int Literal = 300;

    readonly ConcurrentDictionary<int, (EquipItemTemplateData Piece, decimal Score)[]> useful = [];
    readonly ConcurrentDictionary<(int Stranger, int Topic, long Day), int[]> outfits = [];

    /// Null if it is a player.
    public static PVPStrangerData? Find(string openid) =>
        openid.StartsWith(PVPStrangerData.Sign) && int.TryParse(openid[1..], out var id) ? GetData(id) : null;

    /// What she wears for a topic, below her own hair: one of the suits that she likes, and a little that goes with it, as good as her skill allows. On another day she feels like something else.
    public static int[] Dress(PVPStrangerData stranger, PVPTopicData topic, long day = 0)
    {
        var table = TableManager.Instance.GetTable<PVPStrangerTemplate>();
        if (table.outfits.Count > MostKept) table.outfits.Clear();
        return table.outfits.GetOrAdd((stranger.ID, topic.ID, day), _ => [.. table.Choose(stranger, topic, day).Select(piece => piece.TemplateID)]);
    }

    EquipItemTemplateData[] Choose(PVPStrangerData stranger, PVPTopicData topic, long day)
    {
        var form = day == 0 ? 0 : (int)((stranger.ID * 7 + day * 5) % (2 * Form + 1)) - Form;
        var all = useful.GetOrAdd(topic.ID, _ => Useful(topic));
        EquipItemTemplateData[] pieces = [.. all.Select(one => one.Piece)], hair = EquipItemTemplate.GetData(stranger.Hair) is { } own ? [own] : [];
        var place = All.TakeWhile(other => other.ID != stranger.ID).Count();
        var extras = stranger.Pace > 0 ? MostExtras : Extras;
        // Shoes before umbrellas.
        EquipItemTemplateData[] hers =
            [.. all.Where(one => !IsExtra(one.Piece) || stranger.Pace > 0 || IsHers(one.Piece)).OrderBy(one => IsExtra(one.Piece)).ThenByDescending(one => one.Score * Liking(stranger, one.Piece, day)).Select(one => one.Piece)];
        var (most, best) = (topic.Judge(Add([], pieces, int.MaxValue, _ => true)).GetTotalScore(), topic.Judge(Add(hair, pieces, extras, _ => true)).GetTotalScore());
        // Far down her skill is a share of all that could be worn, and the best come near to the best that still looks well.
        var skill = Math.Min(1, stranger.Skill * (100 + form) / 100);
        var aim = best * most * skill / (best + (most - best) * skill);
        bool IsEnough(List<EquipItemTemplateData> outfit) => topic.Judge(outfit).GetTotalScore() <= aim;

        var idea = stranger.RankScore < Literal ? PVPIdeaTemplate.GetData(topic.ID) : null;
        EquipItemTemplateData[][] whole =
        [
            .. SuitTemplate.All.Select(suit => suit.EquipTemplateIDs.Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>().Where(IsSeen).ToArray())
                .Where(IsWhole).Select(suit => (EquipItemTemplateData[])[.. hair, .. suit]),
        ];
        var suits = whole.Where(IsHerSuit)
            .OrderByDescending(suit => suit.Sum(piece => Liking(stranger, piece, day)) * (idea?.Judge(suit).GetTotalScore() ?? 1)).Where(suit => IsEnough([.. suit])).Take(Suits);
        // Who knows better than the words needs no suit to go by.
        var dresses = idea != null ? [] : pieces.Select(piece => (EquipItemTemplateData[])[piece]).Where(IsHerSuit).Select(dress => (EquipItemTemplateData[])[.. hair, .. dress])
            .Where(dress => IsEnough([.. dress])).Take(Suits);
        return suits.Concat(dresses).DefaultIfEmpty(whole.Where(IsHerSuit).MinBy(suit => topic.Judge(suit).GetTotalScore())!).Select(suit => Add(suit, hers, extras, IsEnough)).MaxBy(outfit => (outfit.Length >= Fewest, topic.Judge(outfit).GetTotalScore()))!;

        bool IsHers(EquipItemTemplateData piece) => (piece.TemplateID + day) % Apart == place % Apart;
        bool IsHerSuit(EquipItemTemplateData[] suit) => IsWhole(suit) && IsHers(suit.First(piece => piece.Position.HasFlag(EquipPosition.ShangZhuang)));
    }

    static bool IsSeen(EquipItemTemplateData piece) => !unseen.Contains(piece.EquipType);

    static bool IsWhole(EquipItemTemplateData[] suit) => suit.Covered().IsDressed();

    /// All that says something to a topic, the best first.
    static (EquipItemTemplateData Piece, decimal Score)[] Useful(PVPTopicData topic) =>
    [
        .. EquipItemTemplate.All.Where(piece => piece.RoleSpecific == 0 && IsSeen(piece))
            .Select(piece => (piece, score: topic.Judge([piece]).GetTotalScore())).Where(one => one.score > 0).OrderByDescending(one => one.score),
    ];

    static EquipItemTemplateData[] Add(EquipItemTemplateData[] suit, EquipItemTemplateData[] pieces, int extras, Func<List<EquipItemTemplateData>, bool> isEnough)
    {
        List<EquipItemTemplateData> worn = [.. suit];
        var settled = suit.Covered();
        foreach (var piece in pieces)
        {
            if (settled.Meets(piece.Position) || (IsExtra(piece) && worn.Count(IsExtra) >= extras)) continue;
            worn.Add(piece);
            var isTooGood = !isEnough(worn);
            if (isTooGood) worn.RemoveAt(worn.Count - 1);
            // Nobody goes barefoot because the best shoes are too good for her.
            if (!isTooGood || IsExtra(piece)) settled |= piece.Position;
        }
        return [.. worn];
    }

    static bool IsExtra(EquipItemTemplateData piece) => piece.EquipType != EquipType.TouFa && !clothes.Contains(piece.EquipType);

    /// What suits her taste seems better to her than it is, and everybody has a whim, each day another one.
    static decimal Liking(PVPStrangerData stranger, EquipItemTemplateData piece, long day)
    {
        const int Whims = 101;
        var liked = stranger.Taste.Count(taste => piece.Tags.Contains(taste) || piece.Attributes.Any(attribute => attribute.Key == taste));
        return 1 + liked * 0.15m + piece.TemplateID * (stranger.ID + Whims + day) % Whims * 0.004m;
    }
}
