/*
 * Reports and pays out the lights of a Halloween activity. StateOf and Take both read the player's
 * LanternsTaken, which holds for each activity how many lights she took and until when each one
 * rests. Take makes its checks before it changes that record, and draws the reward last.
 */
namespace Hemline.GameServer;

/// The lights of Lantern Night, and which of them a player has taken.
public sealed class LanternRoad(Account player, World world) : IActivityState
{
    const int Hundred = 100;

    public object? StateOf(ActivityMainData activity)
    {
        if (HalloweenTemplate.GetData(activity.ID) is not { } feast) return null;
        var taken = player.Get<LanternsTaken>().Of(activity.ID);
        return new HalloweenData(activity.ID, feast.Totaltimes, taken.Times, taken.BackAt, new ActivityShops(player, world).Tell(feast.ShopID));
    }

    public int ShopOf(ActivityMainData activity, string? season) => HalloweenTemplate.GetData(activity.ID)?.ShopID ?? 0;

    public HalloweenReceiveData Take(ActivityMainData activity, int id)
    {
        if (HalloweenTemplate.GetData(activity.ID) is not { } feast || world.Now >= activity.EndTime) throw new Refused(ErrorCode.LanternsAreOut);
        var taken = player.Get<LanternsTaken>().Of(activity.ID);
        if (taken.Times >= feast.Totaltimes) throw new Refused(ErrorCode.AllLanternsFound);
        // An unknown id, a light that isn't on tonight, a closed stage and a resting light all get
        // the same refusal. A light missing from BackAt counts as 0, so it isn't resting.
        if (HalloweenstageTemplate.Tonight(activity, world.Now).FirstOrDefault(light => light.ID == id) is not { } light
            || !player.Get<Stages>().IsOpen(StageTemplate.Row(light.StageID)) || world.Now <= taken.BackAt.GetValueOrDefault(id)) throw new Refused(ErrorCode.NothingToClaim);

        // Of may have made a new Feast that the dictionary doesn't hold; without this line a first
        // take would be forgotten.
        player.Get<LanternsTaken>().All[activity.ID] = taken;
        taken.Times++;
        // Lights of one stage rest together, for the RefreshTime of the one taken: taken at 1000
        // with 60, they are refused up to and including 1060.
        foreach (var place in HalloweenstageTemplate.All.Where(other => (other.ActivityID, other.StageID) == (activity.ID, light.StageID))) taken.BackAt[place.ID] = world.Now + (ulong)light.RefreshTime;
        var isSpecial = player.Random(Hundred) < feast.SpecialRate;
        return new(id, isSpecial ? HalloweenReceiveData.Special : HalloweenReceiveData.Usual, taken.Times, taken.BackAt,
            [.. (isSpecial ? light.Reward2 : light.Reward1).Select(player.Grant)]);
    }
}

/// By the number of the activity.
public sealed class LanternsTaken
{
    public Dictionary<int, Feast> All { get; set; } = [];

    public Feast Of(int activity) => All.GetValueOrDefault(activity) ?? new();

    public sealed class Feast
    {
        public int Times { get; set; }

        /// By the number of the light: up to that second it doesn't burn.
        public Dictionary<int, ulong> BackAt { get; set; } = [];
    }
}
