namespace Hemline.GameServer;

static class Hearsay
{
    /// OpenLimit names the contest before which nobody hears of an activity, and so can't take part.
    public static bool HasHeardOf(this Account player, ActivityMainData activity) => player.Get<Stages>().IsCleared(activity.OpenLimit);
}
