/*
 * Remembers which wish activities are paid, and claims the payment. Login, a claim and the
 * activity's window hand the server's list to Take, which replaces the whole set, so a partial
 * list would forget the others.
 */
namespace Hemline;

/// What the town wishes for: whoever has all of it is paid once.
public sealed class ActivityClothingGuideManager : Manager<ActivityClothingGuideManager>, IActivityKind, ILogin
{
    HashSet<int> paid = [];

    public bool Is(ActivityType type) => type == ActivityType.ClothingGuide;

    public void LogIn(LoginResponseData_Player login) => Take(login.zyzyreward);

    public void Take(int[] activities) => paid = [.. activities];

    public bool IsGet(int activity) => paid.Contains(activity);

    public static bool IsComplete(ActivityClothingGuideData wish) => Array.TrueForAll(wish.Targets, ItemManager.Instance.HaveItem);

    /// <summary>
    /// The window's CanClaim rests on this too. A wish with no targets counts as complete.
    /// </summary>
    public bool HasNews(ActivityMainData activity) =>
        (ulong)Clock.Now < activity.EndTime && !IsGet(activity.ID) && ActivityClothingGuideTemplate.Of(activity.ID) is { } wish && IsComplete(wish);

    public string Farewell => Texts.UI_ActivityClothingGuide.Over;

    public async Task Claim(int activity)
    {
        var reply = await Server.Work.getactivityclothingguidereward(activity);
        Take(reply.zyzyreward);
        UI_ItemGet.Open(reply.items);
    }
}
