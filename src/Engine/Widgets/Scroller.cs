using SkiaSharp;

namespace Hemline;

/// Whether a list is pulled past its beginning or stands at its end, and whether it acts if the finger lets go now.
public enum Reach { Between, PastStart, Refreshes, End, Pulls }

/// Shows a part of what stands inside. A finger pushes it along.
public abstract class Scroller : Widget, IMoving
{
    const float PullCounts = 60, BarWidth = 8, BarGap = 4, BarInset = 8, ShortestBar = 48;

    static readonly SKPaint barPaint = new() { IsAntialias = true };

    internal Slide Across { get; } = new();
    internal Slide Down { get; } = new();
    internal Slide Along => IsSideways ? Across : Down;
    bool isMoving, isPushed;

    /// Set before anything was arranged: from when the player was here last.
    private protected float? position;

    public bool IsSideways => Lay == Lay.Row;

    /// Runs when the player pulls past the end, or turns the wheel that far.
    public Action? Pull { get; set; }

    /// Runs when the player pulls past the beginning.
    public Action? Refresh { get; set; }

    /// Known only where a pull does something. When it changes, bindings are read.
    public Reach Reach { get; private set; }

    /// Whether there is more than can be seen is told by a bar beside it, in this colour.
    public SKColor Bar { get; set; }
    protected virtual bool HasBar => !IsSideways && Bar.Alpha > 0 && Down.Ends.Last > Down.Ends.First + 1;

    internal override void DrawInside(SKCanvas canvas, SKRect place)
    {
        canvas.Save();
        // Shadows at the sides of rows are not cut.
        canvas.ClipRect(IsSideways ? SKRect.Inflate(place, 0, 16) : SKRect.Inflate(place, 16, 0));
        base.DrawInside(canvas, place);
        canvas.Restore();
        if (HasBar) DrawBar(canvas, place);
    }

    void DrawBar(SKCanvas canvas, SKRect place)
    {
        var (first, last) = Down.Ends;
        var track = SKRect.Create(place.Right + BarGap, place.Top + BarInset, BarWidth, place.Height - 2 * BarInset);
        var height = Math.Max(ShortestBar, track.Height * place.Height / (place.Height + last - first));
        var top = track.Top + Math.Clamp(Share, 0, 1) * (track.Height - height);
        barPaint.Color = Look.FindColour("hairline") ?? SKColors.LightGray;
        canvas.DrawRoundRect(track, BarWidth / 2, BarWidth / 2, barPaint);
        barPaint.Color = Bar;
        canvas.DrawRoundRect(track.Left, top, BarWidth, height, BarWidth / 2, BarWidth / 2, barPaint);
    }

    /// How far it is scrolled, in units.
    public float Position
    {
        get => position ?? Along.Position;
        set
        {
            if (Place.IsEmpty) position = value;
            else Put(value);
        }
    }

    /// From 0 at the beginning to 1 at the end.
    public float Share
    {
        get => Along.Ends.Last > Along.Ends.First ? (Along.Position - Along.Ends.First) / (Along.Ends.Last - Along.Ends.First) : 0;
        set => Position = Along.Ends.First + value * (Along.Ends.Last - Along.Ends.First);
    }

    /// What stands inside has to move.
    protected virtual void Shift()
    {
        Screen.IsOld = true;
        NoteReach();
    }

    protected void NoteReach()
    {
        if ((Pull ?? Refresh) == null) return;
        var now = Along.Past switch
        {
            < -PullCounts when isPushed => Reach.Refreshes,
            > PullCounts when isPushed => Reach.Pulls,
            < 0 when isPushed => Reach.PastStart,
            _ => Along.Position >= Along.Ends.Last - 1 ? Reach.End : Reach.Between,
        };
        Loop.CodeHasRun |= now != Reach;
        Reach = now;
    }

    /// Where it comes to rest instead of there.
    internal virtual float RestAt(float place) => place;

    /// It knows where it comes to rest, or has done so.
    protected virtual void Rest() { }

    void Put(float value)
    {
        Along.Put(value);
        Shift();
    }

    /// Once the ends are known.
    protected void PutWhereItWas()
    {
        if (position is not { } there) return;
        position = null;
        Along.Put(there);
    }

    protected void GoTo(float there)
    {
        Along.GoTo(there);
        KeepMoving();
        Rest();
    }

    /// By the wheel of the mouse.
    internal virtual void Roll(float units)
    {
        Along.Turn(units);
        KeepMoving();
        if (units > 0 && Along.Goal >= Along.Ends.Last) Pull?.Invoke();
    }

    internal bool Takes(bool sideways)
    {
        var (first, last) = (sideways ? Across : Down).Ends;
        return last > first || sideways == IsSideways && (Pull ?? Refresh) != null;
    }

    /// True if that has stopped it on its way.
    internal bool Hold() => Across.Hold() | Down.Hold();

    internal void Push(float x, float y)
    {
        isPushed = true;
        if (Takes(sideways: true)) Across.Push(x);
        if (Takes(sideways: false)) Down.Push(y);
        Shift();
    }

    /// In units a second.
    internal void LetGo(float x, float y)
    {
        isPushed = false;
        if (Along.Past > PullCounts) Pull?.Invoke();
        if (Along.Past < -PullCounts) Refresh?.Invoke();
        Across.Glide(Takes(sideways: true) ? x : 0);
        Down.Glide(Takes(sideways: false) ? y : 0);
        var free = Along.RestAfter(IsSideways ? x : y);
        if (RestAt(free) is var there && there != free) Along.GoTo(there);
        KeepMoving();
        Rest();
    }

    /// Until it rests, which it may do at once.
    protected void KeepMoving()
    {
        if (isMoving) return;
        isMoving = true;
        Motions.Add(this);
    }

    bool IMoving.Move(double seconds)
    {
        isMoving = Across.Move((float)seconds) | Down.Move((float)seconds);
        Shift();
        if (!isMoving) Rest();
        return isMoving;
    }
}

/// A box with more in it than fits: lay="row" scrolls sideways, lay="over" to all sides.
public sealed class Scroll : Scroller
{
    SKSize inner;

    public Scroll() => Lay = Lay.Column;

    internal override SKPoint Shifted => new(Across.Position, Down.Position);

    protected override void ArrangeInside(SKRect inside)
    {
        inner = MeasureInside(inside.Width);
        Across.SetEnds(0, Lay == Lay.Column ? 0 : inner.Width - inside.Width);
        Down.SetEnds(0, Lay == Lay.Row ? 0 : inner.Height - inside.Height);
        PutWhereItWas();
        base.ArrangeInside(SKRect.Create(inside.Left, inside.Top,
            Lay == Lay.Column ? inside.Width : Math.Max(inner.Width, inside.Width), Lay == Lay.Row ? inside.Height : Math.Max(inner.Height, inside.Height)));
    }

    /// Scrolls no farther than needed. So many units at the edges don't count, where bars lie over them.
    public void BringIntoSight(Widget widget, float covered = 0)
    {
        var (mine, its) = (PlaceOnScreen, widget.PlaceOnScreen);
        mine.Inflate(0, -Math.Clamp((mine.Height - its.Height) / 2, 0, covered));
        Across.Put(Across.Position + Missing(its.Left - mine.Left, its.Right - mine.Right));
        Down.Put(Down.Position + Missing(its.Top - mine.Top, its.Bottom - mine.Bottom));
        Shift();
    }

    static float Missing(float before, float behind) => before < 0 ? before : behind > 0 ? Math.Min(before, behind) : 0;
}
