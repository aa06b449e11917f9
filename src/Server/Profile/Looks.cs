namespace Hemline.GameServer;

/// What a player hangs round her portrait, and what the town gives her for her deeds.
public sealed class Looks(Account player) : ILogin, IHeartbeat
{
    public void LogIn(LoginResponseData_Player login)
    {
        var profile = player.Get<Profile>();
        (login.brief, login.player_titleid, login.cur_headframe, login.headframe) = (profile.Brief, profile.Title, player.HeadFrame, player.HeadFrames);
    }

    public void Beat()
    {
        foreach (var honour in HonourTemplate.All.Where(honour => player.Count(honour.ID) == 0 && IsEarned(honour))) player.Grant(honour.ID);
    }

    bool IsEarned(HonourData honour) =>
        honour.Stage > 0 ? player.Get<Stages>().IsCleared(honour.Stage) : Goals.Done(player, honour) >= honour.Count;
}
