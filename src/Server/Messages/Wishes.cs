namespace Hemline.GameServer;

/// Who writes to the player sometimes asks a favour: a scarf, a red dress, a soup. Nobody checks, but they notice.
public static class Wishes
{
    const string Again = "again", Scarf = "scarf", Food = "food";

    /// What she is, and not what she has put on.
    static readonly EquipType[] notWorn = [EquipType.TouFa, EquipType.ZhuangRong, EquipType.PiFu, EquipType.BeiJing, EquipType.QianJing, EquipType.HouJing, EquipType.SpecialPose];

    public static ulong Came(Account player, string wish) => player.Get<Favours>().Done.GetValueOrDefault(wish);

    /// A piece that comes along to two contests running must win both.
    public static void Fought(Account player, EquipItemTemplateData[] outfit, bool isWon)
    {
        var favours = player.Get<Favours>();
        int[] worn = isWon ? [.. outfit.Where(piece => !notWorn.Contains(piece.EquipType)).Select(piece => piece.TemplateID)] : [];
        if (worn.Intersect(favours.WornLast).Any()) Keep(player, Again);
        favours.WornLast = worn;
        if (!isWon) return;
        if (Array.Exists(outfit, piece => piece.EquipType == EquipType.WeiJin)) Keep(player, Scarf);
        foreach (var colour in outfit.SelectMany(piece => piece.Tags).Distinct().Select(tag => AffixTemplate.GetData(tag)?.NameIndex ?? "").Where(name => name.StartsWith("colour.", StringComparison.Ordinal)))
            Keep(player, colour["colour.".Length..]);
    }

    public static void Bought(Account player, int food)
    {
        Keep(player, Food);
        Keep(player, $"{food}");
    }

    static void Keep(Account player, string wish) => player.Get<Favours>().Done[wish] = player.Now;
}

public sealed class Favours
{
    /// When she last did what somebody might wish for.
    public Dictionary<string, ulong> Done { get; set; } = [];
    public int[] WornLast { get; set; } = [];
}
