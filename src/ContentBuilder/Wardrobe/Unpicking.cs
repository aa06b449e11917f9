namespace Hemline.ContentBuilding;

/// Says of each piece what is left when it is unpicked: less than it took to sew it, and more the finer it is.
sealed class Unpicking(ContentFolder content)
{
    const int Fine = 5, BrassAStar = 5;

    readonly Dictionary<EquipType, UnpickingRuleData> rules =
        content.Read("content/rules/unpicking.csv", new UnpickingRuleTemplateDataSerializer()).ToDictionary(read => read.Row.type, read => read.Row);

    public EquipDecomposeTemplate Yields { get; } = new();

    public bool Leaves(EquipType type) => rules.ContainsKey(type);

    public void Add(EquipItemTemplateData piece)
    {
        if (!rules.TryGetValue(piece.EquipType, out var rule)) return;
        var (stars, cloth) = (piece.Quality, piece.Quality >= Fine ? rule.fine : rule.cloth);
        Yields.Add(new(piece.TemplateID, [new(cloth, (stars + 1) / 2), new(ItemID.Gold, BrassAStar * stars * stars)], [new(rule.trim, 0, (stars + 1) / 2)]));
    }
}
