using SkiaSharp;

namespace Hemline;

public partial class UI_Guide
{
    /// So long may a thing be missing before the guide gives it up.
    const double Patience = 10, Pause = 0.1;

    /// What follows from a press comes within that.
    const double Soon = 3;

    const double FlightSeconds = 1;
    const float Margin = 14, HandSize = 192, TipBelowMiddle = -90, HandRoom = 200, WordsRoom = 44;

    /// The hand sways by twice as much.
    const float Sway = 9;

    /// With more than that above it, a thing has its words there.
    const float Enough = 380;

    /// Where the lesson can be skipped, and the room that this takes in its corner.
    const float SkipTop = 168, SkipWidth = 320, SkipHeight = 80;

    static readonly int[] turns = [-25, 155, -90, 90];

    GuideData? step;
    Widget? target;
    string line = "", skipText = "";
    double missing;
    int arrivals;

    bool IsTalk => step?.TipsType == GuideTips.Talk;
    bool HasTarget => step != null && !IsTalk;
    bool TakesTap => HasTarget && step!.ClickType == GuideClick.Noted;

    /// Something else may have opened above the thing. Then it is that one's turn, and the guide stands back.
    bool IsShown => IsTalk || target != null && WidgetPath.IsInReach(target, below: this);

    /// While something else lies over the thing, the keys belong to that; not while it is only on its way.
    protected override bool AnswersBack => IsShown || (target == null ? missing < Soon : WidgetPath.IsMoving(target));

    SKRect Lit => IsTalk || target == null ? default : SKRect.Inflate(target.PlaceOnScreen, Margin, Margin);

    protected override void RegisterEvents()
    {
        Listen(Pointer.ClickedEvent, TakeTouch);
        Listen(UIManager.ClosedEvent, LeaveWith);
        Listen(UIManager.ScreenChangedEvent, StayBehind);
    }

    protected override void OnOpening()
    {
        SetGuideData(GuideID, SetTextInfo);
        Watch();
    }

    /// Goes on to that step. Without one the player is left alone.
    public void SetGuideData(int guideID, string? text = null)
    {
        (GuideID, SetTextInfo) = (guideID, text);
        GuideManager.Instance.GuideID = guideID;
        step = GuideTemplate.GetData(guideID);
        if (step == null) Log.Error($"Novice boot configuration error, no GuideID exists in configuration:{guideID}");
        if (step is not { GuideIsEnable: true })
        {
            Close();
            return;
        }
        // Who is only led somewhere can go there another time, and learns it then.
        skipText = GuideManager.LessonOf(step).Any(part => part.Learnt.Length > 0) ? Texts.UI_Guide.Skip : Texts.UI_Guide.Later;
        var from = target == null ? new SKPoint(Screen.Width / 2, Screen.Height + HandSize) : Tip;
        (target, missing) = (null, 0);
        Say(text);
        Seek();
        if (HasTarget) Fly(from);
    }

    void Say(string? text)
    {
        var key = text ?? (step!.TipsType == GuideTips.ArrowAndTalk ? step.Tips2Text : step.TipsText);
        if (key != "") line = Localization.GetText(key);
        else if (step!.TipsType == GuideTips.Finger) line = "";
    }

    // The thing

    /// As long as it is there, it stays the same, however a list is sorted meanwhile.
    void Seek()
    {
        if (!HasTarget || IsShown) return;
        target = WidgetPath.Find(step!.GuideUIName, out _);
        if (target != null) WidgetPath.BringIntoSight(target);
    }

    /// Windows come late, and some never. Nobody waits for those in the dark.
    async void Watch()
    {
        while (missing < Patience)
        {
            await Seconds(Pause);
            Seek();
            missing = IsTalk || target != null ? 0 : missing + Pause;
        }
        Log.Error($"The target Target was not found to detect whether the program did not add the corresponding name object or configuration error: {step!.GuideUIName}");
        Close();
    }

    /// What she was to press has gone with its window, and won't come back by itself.
    void LeaveWith(UIWindow closed)
    {
        var lost = step;
        if (!HasTarget || lost!.GuideUIName.Split('/')[0] != closed.UIName) return;
        // If it was her press that has closed it, she is a step further by then.
        Loop.After(0, () =>
        {
            if (Ended || step != lost || UIManager.IsOpen(closed.UIName)) return;
            Close();
            GuideManager.Instance.BeginWhereSheIs();
        });
    }

    /// It follows her everywhere but to the title.
    void StayBehind(UIWindow screen)
    {
        if (screen is UI_Login2) Close();
    }

    void TakeTouch(Widget touched)
    {
        if (HasTarget && !TakesTap && (WidgetPath.IsOnPath(touched, target) || WidgetPath.IsOnPath(target, touched))) Finish();
    }

    /// What was learnt is kept, and the next step follows, unless a feature has chosen another one.
    void Finish()
    {
        var done = step!;
        Learn(done);
        GuideManager.On(done.EventName).Fire();
        if (step != done || Ended) return;
        if (done.NextID == 0) End(done);
        else SetGuideData(done.NextID);
    }

    /// She knows it already: all that the lesson would have taught counts as learnt.
    public void Skip()
    {
        var left = step!;
        foreach (var known in GuideManager.LessonOf(left)) Learn(known);
        GuideManager.On(left.SkipEventName).Fire();
        if (step == left) End(left);
    }

    static void Learn(GuideData done)
    {
        foreach (var (index, flag) in done.Learnt) _ = GuideManager.Instance.SetUpdateGuideMask(index, flag);
    }

    void End(GuideData last)
    {
        Close();
        GuideManager.Instance.SumUp(last);
    }

    /// She has tapped beside it.
    async void Miss()
    {
        AudioManager.Instance.PlaySound("sound/effects/not_possible");
        await Shake(controls.MoveEffect);
    }

    // The finger and the words

    /// A thing at the lower edge has the hand above it.
    bool IsFromAbove => Lit.Bottom > Screen.Height - HandRoom;

    int Turn => step?.TipsType == GuideTips.Finger && step.FingerRotation != 0 ? step.FingerRotation
        : step is { TipsInfoSet: > 0 and < 4 } ? turns[step.TipsInfoSet]
        : IsFromAbove ? 180 - Lean : Lean;

    /// It comes from the middle of the screen, where there is room for it.
    int Lean => Lit.MidX > Screen.Width / 2 ? 25 : -25;

    /// The finger taps at the edge of the light: what stands in the middle is to be read.
    SKPoint Tip => new(Lit.MidX + Math.Min(Lit.Width / 6, 60), (IsFromAbove ? Lit.Top : Lit.Bottom) - Sway);

    /// The corner of the hand, which turns about its middle.
    SKPoint Hand
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Turn * MathF.PI / 180);
            return new(Tip.X + TipBelowMiddle * sin - HandSize / 2, Tip.Y - TipBelowMiddle * cos - HandSize / 2);
        }
    }

    /// They fly on the hand's side only, for the same reason.
    SKRect Sparks => IsFromAbove ? new(0, 0, Screen.Width, Lit.Top) : new(0, Lit.Bottom, Screen.Width, Screen.Height);

    async void Fly(SKPoint from)
    {
        (controls.MoveEffect.OffsetX, controls.MoveEffect.OffsetY) = (from.X - Tip.X, from.Y - Tip.Y);
        var mine = step;
        await Move(controls.MoveEffect, x: 0, y: 0, seconds: FlightSeconds);
        if (step != mine) return;
        arrivals++;
        AudioManager.Instance.PlaySound("sound/effects/tap");
    }

    /// The words stand on the side that has room for them, and never under the hand.
    bool AreBelow => !IsTalk && Lit.Top < Enough;

    float WordsPlace => AreBelow == IsFromAbove ? WordsRoom : HandRoom;

    /// What is light in that corner has it above.
    float SkipPlace => Lit.Right > Screen.Width - SkipWidth && Lit.Bottom > SkipTop && Lit.Top > SkipHeight ? Math.Min(SkipTop, Lit.Top - SkipHeight) : SkipTop;

    string Speaker => step?.Speaker is { Length: > 0 } speaker ? speaker : GuideManager.Instance.Speaker;
}
