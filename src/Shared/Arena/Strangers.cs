using System.Collections.Concurrent;

namespace Hemline;

/// Somebody who comes to the fish hall whether there are players or not, and stands where her row says. Taste decides what else doesn't.
[Table("pvp_strangers.txt")]
public sealed record PVPStrangerData(
    int ID, [Names("text")] string NameIndex, [Names("text")] string MottoIndex, [Names("picture")] string HeadIcon, int RoleID, int RankScore,
    [Names("affix")] int[] Taste)
{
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
    const int Suits = 6, Neighbours = 5;

    /// Further down they take the topic by its words.
    const int Literal = 300;

    readonly ConcurrentDictionary<int, (EquipItemTemplateData Piece, decimal Score)[]> useful = [];
    readonly ConcurrentDictionary<(int Stranger, int Topic), int[]> outfits = [];

    /// Null if it is a player.
    public static PVPStrangerData? Find(string openid) =>
        openid.StartsWith(PVPStrangerData.Sign) && int.TryParse(openid[1..], out var id) ? GetData(id) : null;

    /// Those who stand nearest.
    public static IEnumerable<PVPStrangerData> Near(int score) => All.OrderBy(stranger => Math.Abs(stranger.RankScore - score)).Take(Neighbours);

    /// What she wears for a topic: one of the suits that she likes, and as much more as her skill allows.
    public static int[] Dress(PVPStrangerData stranger, PVPTopicData topic)
    {
        var table = TableManager.Instance.GetTable<PVPStrangerTemplate>();
        return table.outfits.GetOrAdd((stranger.ID, topic.ID), _ => [.. table.Choose(stranger, topic).Select(piece => piece.TemplateID)]);
    }

    EquipItemTemplateData[] Choose(PVPStrangerData stranger, PVPTopicData topic)
    {
        var all = useful.GetOrAdd(topic.ID, _ => Useful(topic));
        EquipItemTemplateData[] pieces = [.. all.Select(one => one.Piece)];
        EquipItemTemplateData[] hers = [.. all.OrderByDescending(one => one.Score * Liking(stranger, one.Piece)).Select(one => one.Piece)];
        var aim = topic.Judge(Add([], pieces, _ => true)).GetTotalScore() * stranger.Skill;
        bool IsEnough(List<EquipItemTemplateData> outfit) => topic.Judge(outfit).GetTotalScore() <= aim;

        var idea = stranger.RankScore < Literal ? PVPIdeaTemplate.GetData(topic.ID) : null;
        var suits = SuitTemplate.All.Select(suit => suit.EquipTemplateIDs.Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>().ToArray())
            .OrderByDescending(suit => suit.Sum(piece => Liking(stranger, piece)) * (idea?.Judge(suit).GetTotalScore() ?? 1)).Where(suit => IsEnough([.. suit])).Take(Suits);
        return suits.Append([]).Select(suit => Add(suit, hers, IsEnough)).MaxBy(outfit => topic.Judge(outfit).GetTotalScore())!;
    }

    /// All that says something to a topic, the best first. Nobody here hides her face.
    static (EquipItemTemplateData Piece, decimal Score)[] Useful(PVPTopicData topic) =>
    [
        .. EquipItemTemplate.All.Where(piece => piece.RoleSpecific == 0 && piece.EquipType is not (EquipType.MianJu or EquipType.MianSha))
            .Select(piece => (piece, score: topic.Judge([piece]).GetTotalScore())).Where(one => one.score > 0).OrderByDescending(one => one.score),
    ];

    static EquipItemTemplateData[] Add(EquipItemTemplateData[] suit, EquipItemTemplateData[] pieces, Func<List<EquipItemTemplateData>, bool> isEnough)
    {
        List<EquipItemTemplateData> worn = [.. suit];
        var settled = suit.Aggregate(EquipPosition.None, (places, piece) => places | piece.Position);
        foreach (var piece in pieces)
        {
            if (settled.Meets(piece.Position)) continue;
            settled |= piece.Position;
            worn.Add(piece);
            if (!isEnough(worn)) worn.RemoveAt(worn.Count - 1);
        }
        return [.. worn];
    }

    /// What suits her taste seems better to her than it is, and everybody has a whim.
    static decimal Liking(PVPStrangerData stranger, EquipItemTemplateData piece)
    {
        const int Whims = 101;
        var liked = stranger.Taste.Count(taste => piece.Tags.Contains(taste) || piece.Attributes.Any(attribute => attribute.Key == taste));
        return 1 + liked * 0.15m + piece.TemplateID * (stranger.ID + Whims) % Whims * 0.004m;
    }
}
