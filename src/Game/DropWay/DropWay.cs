namespace Hemline;

/// One way to come by an item: what the player reads, and how she gets there. With a number in mind, she hears there when she has enough.
public sealed record DropWay(DropWayType Type, string Icon, string Name, Action<ItemTarget?> Go)
{
    /// Which of several of its kind, as the number of a stage.
    public int Number { get; init; }
    public string Hint { get; init; } = "";

    /// The system that must be open for it.
    public string System { private get; init; } = "";

    /// Null if the player can go there now.
    public string? WhyNot
    {
        get => field ?? (System == "" || SystemUnlockManager.Instance.IsSystemUnlock(System) ? null : SystemUnlockManager.Instance.UnlockTip(System));
        init;
    }

    /// In how many seconds there will be a way, or null if this is one.
    ulong? Wait { get; init; }

    /// Nothing leads there now, and nobody knows the day.
    public static DropWay Later(string hint) => new(default, "", "", _ => { }) { Hint = hint, Wait = ulong.MaxValue };

    /// Nothing leads there now, and this says when something will.
    public static DropWay Later(ulong wait, Func<string, string> hint) => Later(hint(Utility.LeftTimeToString(wait))) with { Wait = wait };

    /// All that lead to it now: counters that sell it first, then events, contests and the Trunk, where luck decides, and last what she can do herself.
    public static IEnumerable<DropWay> Of(int item) => All(item).Where(way => way.Wait == null);

    /// What there is to say as long as there is no way: who has it soonest.
    public static string HintFor(int item) =>
        SourceOf(item) ?? All(item).Where(way => way.Wait != null).MinBy(way => way.Wait)?.Hint ?? Texts.UI_DropWay.NoDropWayHintText;

    /// Where it is earned, in words of its own. What the Trunk pays beside its pieces names the ways to open it that do.
    public static string? SourceOf(int item) => ItemDropTemplate.GetData(item) is { DropWayTips: not "" } row
        ? Localization.Format(row.DropWayTips, [.. GachaBaseTemplate.All.Where(way => way.PTTemplateInfo?.TemplateID == item).Select(way => Localization.GetText(way.GachaNameIndex))])
        : null;

    static IEnumerable<DropWay> All(int item) => Features.Givers.SelectMany(give => give(item));
}
