namespace Hemline;

/// Those who stand in rankings, players or not, as others read of them.
public static class Contestants
{
    public static string NameOf(string openid, string nickname) =>
        (PVPStrangerTemplate.Find(openid)?.NameIndex ?? Townspeople.Find(openid)?.NameIndex) is { } name ? Localization.GetText(name) : Naming.Of(nickname);

    public static string HeadOf(string openid, string hashkey) =>
        openid == Player.Me.OpenId ? Player.Me.HeadPath
        : PVPStrangerTemplate.Find(openid)?.HeadIcon ?? Townspeople.Find(openid)?.HeadIcon ?? Utility.GetPlayerHeadIconPath(hashkey, openid);
}
