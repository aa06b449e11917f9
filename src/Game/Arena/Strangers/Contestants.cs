namespace Hemline;

/// Those who compete, players or not, as others read of them.
public static class Contestants
{
    public static string NameOf(string openid, string nickname) =>
        PVPStrangerTemplate.Find(openid) is { } stranger ? Localization.GetText(stranger.NameIndex) : Naming.Of(nickname);

    public static string HeadOf(string openid, string hashkey) =>
        openid == Player.Me.OpenId ? Player.Me.HeadPath : PVPStrangerTemplate.Find(openid)?.HeadIcon ?? Utility.GetPlayerHeadIconPath(hashkey, openid);
}
