/*
 * Lets a player choose patterns that cost half during a sewing season. Choose stores them in
 * HalfPatterns under the season's number, and Favours is what sewing asks before it takes the
 * price.
 */
namespace Hemline.GameServer;

/// The patterns that a player has chosen for a season of sewing.
public sealed class SewingSeasons(Account player, World world) : IActivityState
{
    readonly HalfPatterns half = player.Get<HalfPatterns>();

    public object? StateOf(ActivityMainData activity)
    {
        if (activity.Type != ActivityType.ActivityCompose) return null;
        // Between seasons this is 0, and the list told is empty unless something is stored under
        // 0.
        var season = ActivityComposeTemplate.At(world.Now)?.ID ?? 0;
        return new ActivityComposeData(activity.ID, season, Of(season));
    }

    int[] Of(int season) => half.Seasons.GetValueOrDefault(season, []);

    /// Whether it takes half now.
    public bool Favours(int pattern) => ActivityComposeTemplate.At(world.Now) is { } season && Of(season.ID).Contains(pattern);

    public int[] Choose(int season, int pattern)
    {
        if (ActivityComposeTemplate.At(world.Now) is not { } now || now.ID != season) throw new Refused(ErrorCode.ActivityOver);
        // She must hold the pattern, and patterns for dolls are refused.
        if (player.Count(pattern) == 0 || EquipItemTemplate.Row(BlueprintTemplate.Row(pattern).EquipTemplateID).EquipType == EquipType.WaWa) throw new Refused(ErrorCode.NoPattern);
        if (Of(season).Contains(pattern)) throw new Refused(ErrorCode.OwnedAlready);
        // If ActivityTimes is 2, a third choice is refused.
        if (Of(season).Length >= now.ActivityTimes) throw new Refused(ErrorCode.LimitReached);
        // Of may return an empty array that isn't in the dictionary, so the longer list has to be
        // stored back.
        return half.Seasons[season] = [.. Of(season), pattern];
    }
}

public sealed partial class ActivityModule
{
    public SetHalfBlueprintResponse setcomposeactivity(int seasonid, int blueprintid) => new(seasonid, new SewingSeasons(player, world).Choose(seasonid, blueprintid));
}

public sealed class HalfPatterns
{
    /// By the number of the season.
    public Dictionary<int, int[]> Seasons { get; set; } = [];
}
