namespace Hemline.GameServer;

static class Hearsay
{
    /// OpenLimit names the contest before which nobody hears of an activity, and so can't take part.
    public static bool HasHeardOf(this Account player, ActivityMainData activity) => player.Get<Stages>().IsCleared(activity.OpenLimit);

    /// What is good behind one door only isn't sold to her before she has found that door: a room's, or that of an event.
    public static bool CanUse(this Account player, int item)
    {
        var events = ActivityMainTemplate.By(static activity => activity.CollectTemplateID)[item];
        return SystemTemplate.IsOfUse(item, id => Systems.IsOpen(player, id)) && (!events.Any() || events.Any(player.HasHeardOf));
    }
}
