using System.Globalization;

namespace Hemline;

/// A page on the web.
public sealed class PageActivity : Manager<PageActivity>, IActivityKind
{
    public bool Is(ActivityType type) => type == ActivityType.WebURL;

    public void Open(ActivityMainData activity) => _ = Global.OpenPage(PageOf(activity));

    /// Where Param1 is 1, the page learns who comes, and can check it. Without a salt that only both know, anybody could say that.
    static string PageOf(ActivityMainData activity)
    {
        if (activity.Param1 != "1" || Services.Settings.PageSalt == "") return activity.LoadPrefab;
        var player = Player.Me.OpenId;
        return string.Create(CultureInfo.InvariantCulture,
            $"{activity.LoadPrefab}{(activity.LoadPrefab.Contains('?') ? '&' : '?')}openid={Uri.EscapeDataString(player)}&verify={Letter.Md5(Services.Settings.PageSalt + player)}");
    }
}
