using Nuq;
using SkiaSharp;

namespace Hemline;

public partial class UI_FlickMenu
{
    const float FlickField = 40;
    const double FlickTime = 0.3, SlideSeconds = 0.3;

    SKPoint touchStartPoint, touchEndPoint;
    double touchTime;
    bool isFlick;

    /// The container is seen, if only on its way.
    bool isOut;

    /// The one at the edge. Where there is none, it comes.
    internal static UI_FlickMenu Current
    {
        get
        {
            if (!UIManager.IsOpen(nameof(UI_FlickMenu))) Open();
            return UIManager.GetUI<UI_FlickMenu>()!;
        }
    }

    bool IsLeft => flickPosition == FlickPosition.Left;
    At Edge => IsLeft ? At.Left : At.Right;

    /// Put away, it leaves the back key to whatever lies below.
    protected override bool AnswersBack => isShowMenu;

    protected override void RegisterEvents()
    {
        Listen(Pointer.PressedEvent, Begin);
        Listen(Pointer.MovedEvent, finger => touchEndPoint = finger);
        Listen(Pointer.ReleasedEvent, LetGo);
    }

    protected override void OnOpening() => isOut = isShowMenu;

    void Begin(SKPoint finger)
    {
        (touchStartPoint, touchEndPoint, touchTime) = (finger, finger, Clock.Time);
        isFlick = !hasMenuButton && (isShowMenu || (IsLeft ? finger.X <= FlickField : finger.X >= Screen.Width - FlickField));
    }

    /// Only a quick one counts, and only to the side.
    void LetGo()
    {
        var way = touchEndPoint - touchStartPoint;
        if (isFlick && Clock.Time - touchTime <= FlickTime && Math.Abs(way.X) >= Pointer.DragBegins && Math.Abs(way.Y) < Math.Abs(way.X)) Show(way.X > 0 == IsLeft);
        isFlick = false;
    }

    internal void Turn() => Show(!isShowMenu);

    async void Show(bool isCenter)
    {
        if (isShowMenu == isCenter) return;
        isShowMenu = isCenter;
        isOut = true;
        var away = IsLeft ? -Screen.Width : Screen.Width;
        if (isCenter) controls.Container.OffsetX = away;
        await Move(controls.Container, x: isCenter ? 0 : away, seconds: SlideSeconds);
        isOut = isShowMenu;
    }

    void Visit(WebViewPageKind page)
    {
        Show(false);
        _ = SdkPlugin.nativeBridge.OpenWebView(page);
    }
}
