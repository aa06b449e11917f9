/*
 * Says whether a theme's best work may hang, its author not being avoided.
 */
namespace Hemline;

public partial class ThemeBanner
{
    bool IsHung => best != null && !VisitGalleryViewManager.Instance.IsInBlacklist(best.openid);
}
