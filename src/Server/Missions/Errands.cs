namespace Hemline.GameServer;

/// What is asked of a player on a day.
static class Errands
{
    const int ADay = 8;

    /// One of each group, which the days take in turn. Where a group has nothing that she can do yet, another lends a second one.
    public static int[] Of(Account player, long day)
    {
        var owned = player.Items.Select(item => EquipItemTemplate.GetData(item.TemplateID)).OfType<EquipItemTemplateData>().ToArray();
        var groups = DailyMissionTemplate.All.Where(row => MayBeGiven(player, row) && (row.Type != Goal.WinWearing || owned.Any(piece => Goals.Fits(row, piece))))
            .GroupBy(row => row.Group, (_, rows) => InTurn([.. rows], day)).ToArray();
        var first = groups.Select(rows => rows[0]).ToArray();
        // Contests take longest, so the others lend first.
        var spare = groups.SelectMany(rows => rows.Skip(1)).OrderBy(row => Array.Exists(first, given => given.Type == row.Type)).ThenByDescending(row => row.Group);
        return [.. first.Concat(spare).Take(ADay).Select(row => row.ID)];
    }

    static DailyMissionTemplateData[] InTurn(DailyMissionTemplateData[] rows, long day)
    {
        var next = (int)(day % rows.Length);
        return [.. rows[next..], .. rows[..next]];
    }

    /// Somebody counts it, and its room is open to her.
    public static bool MayBeGiven(Account player, IGoal row) =>
        Goal.Exists(row.Type) && MissionTypeTemplate.GetData(row.Type) is { } kind && (kind.SystemID == "" || Systems.IsOpen(player, kind.SystemID));
}
