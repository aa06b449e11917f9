using Nuq;

namespace Hemline;

public partial class UI_NavigationDrawer
{
    const string HasSwipeNavigationBeenShown = "Nuq.NavigationDrawer.HasSwipeNavigationBeenShown";
    const float Width = 640, Near = 3.6f, Swing = 480;
    const double SlideSeconds = 0.3, HintSeconds = 3.6;
    const int MostTries = 3;

    /// How far it is from being open, counted from its edge of the screen.
    float position = -Width;

    /// The latest slide; an earlier one has nothing to say any more.
    int slide;
    bool isSliding, isHinting, isMember;

    RecommendedGame[] games = [];

    /// Where no bars are, she plays, and nothing hangs over that.
    bool isPlaying;

    /// For members only, and pressed last. It opens once the platform has said that she is one.
    Action? wish;

    bool IsOut => position > -Width;
    bool IsSlideInLeft => animationType == AnimationType.SlideInLeft;
    bool IsButton => launchType == LaunchType.MenuButton;
    At Edge => IsSlideInLeft ? At.Left : At.Right;

    /// Into the screen.
    int Inwards => IsSlideInLeft ? 1 : -1;
    string FlapIcon => IsButton && !IsOut ? "more" : IsOut == IsSlideInLeft ? "back" : "next";
    static INativePlugin Plugin => SdkPlugin.nativeBridge;
    static CommunityInfo Community => SdkPlugin.IsThere ? Plugin.CommunityInfo : new();

    /// Closed, it leaves the back key to whatever lies below.
    protected override bool AnswersBack => IsOut;

    protected override void RegisterEvents() => Listen(UIManager.ScreenChangedEvent, screen => isPlaying = screen.Bars.Length == 0);

    protected override void OnOpening()
    {
        if (isOpen) Put(0);
    }

    protected override async void OnOpen()
    {
        if (!SdkPlugin.IsThere) return;
        ShowGames();
        if (IsButton || PlayerPrefsEX.GetBool(HasSwipeNavigationBeenShown, isGlobal: true)) return;
        PlayerPrefsEX.SetBool(HasSwipeNavigationBeenShown, true, isGlobal: true);
        isHinting = true;
        await Seconds(HintSeconds);
        isHinting = false;
    }

    async void ShowGames()
    {
        for (var tries = 0; tries < MostTries; tries++)
        {
            try
            {
                games = [.. (await Call(Plugin.GetRecommendedGames())).Where(game => game is { appId: not (null or ""), title: not (null or "") })];
                return;
            }
            catch (Exception error) when (CoreApi.IsFailure(error))
            {
                // Nobody misses them.
            }
        }
    }

    void Put(float x)
    {
        position = x;
        if (!IsOut) wish = null;
        (controls.Drawer.OffsetX, controls.Flap.OffsetX) = (Inwards * x, Inwards * (x + Width));
        Screen.IsOld = true;
    }

    /// It goes with the finger, and then where that has thrown it.
    void Follow()
    {
        isHinting = false;
        var flap = controls.DraggableRect;
        if (isSliding || IsButton && !flap.IsTap) return;
        var speed = Inwards * flap.Speed;
        if (flap.IsHeld) Put(Math.Clamp(position + Inwards * flap.Way, -Width, 0));
        else if (flap.IsTap ? !IsOut : speed > Swing || speed >= -Swing && position >= -Width / 2) SlideIn();
        else SlideOut();
    }

    void SlideIn() => Slide(0, Ease.OutQuad);
    void SlideOut() => Slide(-Width, Ease.InQuad);

    async void Slide(float to, Ease ease)
    {
        var way = Math.Abs(to - position);
        var own = ++slide;
        isSliding = way >= Near;
        if (!isSliding)
        {
            Put(to);
            return;
        }
        await Change(position, to, SlideSeconds * way / Width, x => { if (own == slide) Put(x); }, ease);
        if (own == slide) isSliding = false;
    }

    /// Guests are first asked to become members. Meanwhile she can go on, or go away.
    async void ForMembers(Action open)
    {
        var isAsking = wish != null;
        wish = open;
        if (isAsking) return;
        try
        {
            isMember = isMember || await IsMember();
            if (isMember) wish?.Invoke();
            else if (wish != null) Plugin.OpenUpgradeDialogForGuest();
        }
        catch (Exception error) when (CoreApi.IsFailure(error))
        {
            if (wish != null) MessageBox.ShowRoll(Texts.UI_NavigationDrawer.Nobody);
        }
        wish = null;
    }

    async Task<bool> IsMember()
    {
        try
        {
            return (await Call(Loop.Outside(new RequestApi(Plugin.Access).GetMyProfile()))).GetFirstEntry()?.IsGuest == false;
        }
        catch (MethodNotAllowedException)
        {
            return false;
        }
    }

    public void Play(RecommendedGame game) => Plugin.OpenRecommendedGame(game.appId);

    static void Show(WebViewPageKind page) => _ = Plugin.OpenWebView(page);
}
