namespace Hemline.Bench;

/// What somebody would wear to a contest, and how that would end.
sealed record Outfit(StageData Stage, EquipItemTemplateData[] Pieces)
{
    static readonly Dictionary<int, EquipItemTemplateData[]> best = [];

    public Contest Contest { get; } = Stage.Hold(Pieces);

    public StagePingjia Grade => GradeOf(Stage, Contest);

    public static StagePingjia GradeOf(StageData stage, Contest contest) => !contest.IsWon ? StagePingjia.F
        : new[] { StagePingjia.SS, StagePingjia.S }.FirstOrDefault(grade => contest.Total >= stage.ScoreFor(grade), StagePingjia.A);

    /// What never ends is known by the number of its row.
    public long[] Guids => [.. Pieces.Select(piece => (long)piece.TemplateID)];

    /// The best of a wardrobe, with the writers' advice and without it.
    public static Outfit For(StageData stage, HashSet<int> owned)
    {
        EquipItemTemplateData[] advice = [.. stage.A_RecommendEquips.Concat(stage.SS_RecommendEquips).Select(EquipItemTemplate.Row)];
        return new[] { advice, [] }.Select(first => new Outfit(stage, Dress(first.Concat(BestFor(stage, stage.StageID)).Where(piece => owned.Contains(piece.TemplateID)))))
            .MaxBy(outfit => outfit.Contest.Total)!;
    }

    /// As much of it as can be worn together, the first pieces first.
    public static EquipItemTemplateData[] Dress(IEnumerable<EquipItemTemplateData> pieces)
    {
        var (worn, covered) = (new List<EquipItemTemplateData>(), EquipPosition.None);
        foreach (var piece in pieces.Where(piece => piece.RoleSpecific == 0))
        {
            if (covered.Meets(piece.Position)) continue;
            worn.Add(piece);
            covered |= piece.Position;
        }
        return [.. worn];
    }

    /// What is worth something for a topic, the best first.
    public static EquipItemTemplateData[] BestFor(ITopic topic, int id)
    {
        if (best.TryGetValue(id, out var known)) return known;
        return best[id] = [.. EquipItemTemplate.All.Select(piece => (piece, score: topic.Judge([piece]).GetTotalScore()))
            .Where(one => one.score > 0).OrderByDescending(one => one.score).Select(one => one.piece)];
    }
}
