/*
 * Turns materials into clothes, dolls and dyed pieces, and unpicks pieces into materials. The
 * making methods check that their system is open, find the pattern or recipe, let Take collect the
 * costs, then count the goal and grant the result. Unpicking runs the other way: it pays with the
 * pieces and lets Leftovers draw what remains.
 */
namespace Hemline.GameServer;

public sealed partial class WorkModule(Account player, World world) : IWork
{
    // Sewing

    public ComposeResponse_Data combo(int blueprintid, int num, int discount)
    {
        Systems.MustBeOpen(player, SystemID.Sewing);
        var pattern = Pattern(blueprintid, isDoll: false);
        var isHalf = new SewingSeasons(player, world).Favours(blueprintid);
        // The season has ended while she was still reading the price.
        if (discount != 0 && !isHalf) throw new Refused(ErrorCode.ActivityOver);
        // The price follows what the server knows of the season, whatever discount the client
        // sent.
        Take(isHalf ? pattern.AtHalf : pattern, num);
        Goals.Count(player, Goal.Sew, num);
        return new(player.Grant(pattern.EquipTemplateID, num));
    }

    /// A doll is one of a kind.
    public ComposeResponse_Data combo_wawa(int blueprintid, int num)
    {
        Systems.MustBeOpen(player, SystemID.Dolls);
        var pattern = Pattern(blueprintid, isDoll: true);
        // One at a time and none owned yet, or the doll would no longer be one of a kind.
        if (num != 1 || player.Count(pattern.EquipTemplateID) > 0) throw new Refused(ErrorCode.OwnedAlready);
        Take(pattern, num);
        Goals.Count(player, Goal.Sew);
        return new(player.Grant(pattern.EquipTemplateID));
    }

    BlueprintData Pattern(int id, bool isDoll)
    {
        var pattern = BlueprintTemplate.Row(id);
        var isKept = player.Count(id) > 0 && ItemTemplate.Row(id).IsListedAt(world.Now);
        // The comparison with WaWa is made first and its result set against isDoll, so a doll's
        // pattern is refused for sewing and a dress's pattern for dolls.
        if (!isKept || EquipItemTemplate.Row(pattern.EquipTemplateID).EquipType == EquipType.WaWa != isDoll) throw new Refused(ErrorCode.NoPattern);
        return pattern;
    }

    // Dyeing

    public DyeResponse_Data dye(int id, int num)
    {
        Systems.MustBeOpen(player, SystemID.Dyeing);
        var recipe = DyeingTemplate.Row(id);
        if (!recipe.IsEnableAt(world.Now)) throw new Refused(ErrorCode.NotOpen);
        Take(recipe, num);
        Goals.Count(player, Goal.Dye, num);
        return new(player.Grant(recipe.TargetEquipTemplateID, num));
    }

    void Take(ICosts costs, int num)
    {
        if (num is < 1 or > WorkshopRules.MostAtOnce) throw new Refused(ErrorCode.LimitReached);
        foreach (var cost in costs.All())
        {
            // Multiplied as long, so that a large cost times num can't overflow an int.
            var needed = (long)cost.Count * num;
            if (WorkshopRules.CanSpend(cost.TemplateID, player.Count(cost.TemplateID)) < needed) throw new Refused(ErrorCode.NotEnough);
            player.Pay(cost.TemplateID, needed);
        }
    }

    // Unpicking

    public DecomposeResponse_Data decompose(string[] items)
    {
        Systems.MustBeOpen(player, SystemID.Unpicking);
        var pieces = Array.ConvertAll(items, text => GuidCount.Parse(text) ?? throw new Refused(ErrorCode.NotYours));
        // A stack named twice is refused, so that its whole count is held against CanSpend in one
        // go.
        if (pieces.Length == 0 || pieces.DistinctBy(piece => piece.Guid).Count() < pieces.Length) throw new Refused(ErrorCode.NotYours);

        // Looked up by guid in a dictionary made beforehand, so that paying doesn't disturb a walk
        // through her items.
        var owned = player.Items.ToDictionary(stack => stack.Guid);
        List<(int Piece, int Count)> unpicked = [];
        foreach (var (guid, count) in pieces)
        {
            if (!owned.TryGetValue(guid, out var stack) || EquipItemTemplate.GetData(stack.TemplateID) is not { CanDecompose: true, IsDefaultEquip: false }) throw new Refused(ErrorCode.NotYours);
            if (count > WorkshopRules.CanSpend(stack.TemplateID, stack.Num)) throw new Refused(ErrorCode.OneStays);
            player.PayFrom(guid, count);
            // Leftovers go by template and not by guid, so the template is noted for each stack.
            unpicked.Add((stack.TemplateID, count));
        }
        Goals.Count(player, Goal.Unpick, pieces.Sum(piece => piece.Count));
        return new(player.Unpick(unpicked));
    }
}
