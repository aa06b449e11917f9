namespace Hemline.GameServer;

/// What is asked of a player on a day.
static class Errands
{
    const int ADay = 8;

    /// One of each group, which the days take in turn. Where a group has nothing that she can do yet, another lends a second one.
    public static int[] Of(Account player, long day)
    {
        // The one that pays for the others is there even if the list itself opens only later that day.
        var groups = DailyMissionTemplate.All.Where(row => row.ID == DailyMissionTemplateData.Extra || (MayBeGiven(player, row) && HasWhatItTakes(player, row)))
            .GroupBy(row => row.Group, (_, rows) => InTurn([.. rows], day)).ToArray();
        var first = groups.Select(rows => rows[0]).ToArray();
        // Contests take longest, so the others lend first.
        var spare = groups.SelectMany(rows => rows.Skip(1)).OrderBy(row => Array.Exists(first, given => given.Type == row.Type)).ThenByDescending(row => row.Group);
        return [.. first.Concat(spare).Take(ADay).Select(row => row.ID)];
    }

    static bool HasWhatItTakes(Account player, IGoal row) => row.Type switch
    {
        Goal.WinWearing => player.Items.Any(item => EquipItemTemplate.GetData(item.TemplateID) is { } piece && Goals.Fits(row, piece)),
        Goal.Sew => BlueprintTemplate.All.Any(pattern => player.Count(pattern.BlueprintTemplateID) > 0 && !IsDoll(pattern) && HasMaterials(player, pattern)),
        Goal.Unpick => player.Items.Any(item => EquipItemTemplate.GetData(item.TemplateID) is { CanDecompose: true, IsDefaultEquip: false } && WorkshopRules.CanSpend(item.TemplateID, item.Num) > 0),
        Goal.SendPep => player.Get<Friends>().Everybody().Count() >= row.Count,
        Goal.CollectFromCard => player.HasCard,
        // An outing takes hours, so somebody must be on her way already.
        Goal.MeetOuting => player.Get<Outings>().Away.Count > 0,
        Goal.Dye => DyeingTemplate.GetDatas(player.Now).Any(recipe => HasMaterials(player, recipe)),
        _ => true,
    };

    /// Brass comes in all day.
    static bool HasMaterials(Account player, ICosts costs) =>
        Array.TrueForAll(costs.CostItems, cost => WorkshopRules.CanSpend(cost.TemplateID, player.Count(cost.TemplateID)) >= cost.Count);

    static bool IsDoll(BlueprintData pattern) => EquipItemTemplate.Row(pattern.EquipTemplateID).EquipType == EquipType.WaWa;

    static DailyMissionTemplateData[] InTurn(DailyMissionTemplateData[] rows, long day)
    {
        var next = (int)(day % rows.Length);
        return [.. rows[next..], .. rows[..next]];
    }

    /// Somebody counts it, and its room is open to her.
    public static bool MayBeGiven(Account player, IGoal row) =>
        Goal.Exists(row.Type) && MissionTypeTemplate.GetData(row.Type) is { } kind && (kind.SystemID == "" || Systems.IsOpen(player, kind.SystemID));
}
