namespace Hemline.GameServer;

/// What a player hangs round her portrait, and the plates that the town gives her.
public sealed class Looks(Account player) : ILogin, IHeartbeat
{
    public void LogIn(LoginResponseData_Player login)
    {
        var profile = player.Get<Profile>();
        (login.brief, login.player_titleid, login.cur_headframe, login.headframe) = (profile.Brief, profile.Title, player.HeadFrame, player.HeadFrames);
    }

    public void Beat()
    {
        foreach (var title in PlayerTitleTemplate.All.Where(title => player.Count(title.ID) == 0 && IsEarned(title))) player.Grant(title.ID);
    }

    bool IsEarned(PlayerTitleTemplateData title) =>
        title.Stage > 0 ? player.Get<Stages>().IsCleared(title.Stage) : Goals.Done(player, title) >= title.Count;
}
