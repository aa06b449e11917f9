/*
 * Writes a CSV table with a row for each blueprint: its two ids, then three cells for each item
 * that somebody with nothing would need. Write checks that there are blueprints and saves what
 * Table builds. Table takes the costs from the debug calculator and the sources from WaysTo, and
 * passes each cell through Quoted.
 */
using System.Text;

namespace Hemline;

/// All patterns with what they take, as a table for whoever balances them.
static class ComposeAnalysis
{
    public static string File => Path.Combine(Device.Folder, "Test", "compose_analyze_result.csv");

    public static async void Write()
    {
        // Table takes the Max of the row lengths, which throws if there are no rows.
        if (BlueprintTemplate.All.Count == 0)
        {
            await MessageBox.Show2(Texts.UI_DebugTools.Error, Texts.UI_Debug.NoPatterns);
            return;
        }
        // Names of pools are Japanese, too.
        Files.Write(File, Encoding.UTF8.GetBytes(Table()));
        await MessageBox.Show2(Texts.UI_DebugTools.Info, Texts.UI_Debug.Written(File));
    }

    internal static string Table()
    {
        var rows = BlueprintTemplate.All.Select(pattern => (string[])
        [
            $"{pattern.BlueprintTemplateID}", $"{pattern.EquipTemplateID}",
            .. EquipMakingProgressCalculator_Debug.TestGetEquipMakingProgress(pattern.EquipTemplateID).Missing
                .SelectMany(cost => (string[])[$"{cost.Key}", $"{cost.Value}", WaysTo(cost.Key)]),
        ]).ToArray();
        // Two ids and three cells per cost: a widest row of 11 cells makes titles for 3 costs, and
        // a row with 2 costs has 8 cells and gets 3 empty ones.
        var width = rows.Max(row => row.Length);
        string[] titles =
        [
            "BluprintID", "EquipTemplateID",
            .. Enumerable.Range(1, (width - 2) / 3).SelectMany(cost => (string[])[$"Cost{cost}ID", $"Cost{cost}Count", $"Cost{cost}DropWay"]),
        ];
        return string.Concat(rows.Prepend(titles).Select(row => string.Join(',', row.Concat(Enumerable.Repeat("", width - row.Length)).Select(Quoted)) + "\n"));
    }

    /// <summary>
    /// A cell with a comma, a quote or a line break is put in quotes, and quotes inside it are
    /// doubled, or it would break the columns.
    /// </summary>
    static string Quoted(string cell) => cell.AsSpan().ContainsAny(",\"\n") ? $"\"{cell.Replace("\"", "\"\"")}\"" : cell;

    internal static string WaysTo(int item)
    {
        if (ItemDropTemplate.GetData(item) is not { } row) return "";
        (string Name, string Value)[] lists =
        [
            ("ActivityGacha", row.ActivityGacha), ("NormalGacha", row.NormalGacha), ("RandomShop", string.Join('|', row.RandomShopID)), ("Stages", string.Join('|', row.Stages)),
        ];
        // Blank lists and ways below 1 are left out. Stages 101 and 102 become Stages:101|102;
        // with a semicolon after each entry.
        return string.Concat(lists.Where(list => !string.IsNullOrWhiteSpace(list.Value)).Select(list => $"{list.Name}:{list.Value};"))
            + string.Concat(row.DropWays.Where(way => way.Value >= 1).Select(way => $"{way.Key}:{way.Value};"));
    }
}
