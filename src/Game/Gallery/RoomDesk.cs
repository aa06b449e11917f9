using SkiaSharp;

namespace Hemline;

/// A room that is being furnished. What a finger takes, it moves; the selected thing has a handle to size and one to turn it.
public sealed class RoomDesk : RoomView, IHeld
{
    const float Slack = 16, HandleRoom = 96, LeastFrame = 190, Margin = 12, Chalk = 8, Thread = 4, Stitch = 18, NextStitch = 26;
    const double TapSeconds = 0.5;

    /// A seam on a line of chalk is seen on every cloth.
    readonly SKPaint chalk = new() { IsAntialias = true, Color = SKColors.White.WithAlpha(170) }, thread = new() { IsAntialias = true, Color = Look.Colour("mulberry") };

    enum Grip { None, Move, Scale, Turn }

    Grip grip;
    VisitGalleryObject? held;
    SKPoint start, heldAt;
    float heldScale, heldAngle;

    /// From its middle to a corner. Its handle may have had to come nearer.
    float heldReach;
    double taken;
    bool isDrag;

    /// Changed by a finger, it tells the window.
    public VisitGalleryObject? Selected
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            KeepUp();
        }
    }

    /// While the light is chosen, everything else keeps its place.
    public bool OnlyEffects { get; set; }

    protected override bool CanTouch(VisitGalleryObject thing) => !OnlyEffects || thing.Type == VisitGalleryItemType.TeXiao;

    Widget ScaleHandle => Find("ScaleBtn")!;
    Widget TurnHandle => Find("RotateBtn")!;

    public void Take(SKPoint finger)
    {
        (start, taken, isDrag) = (finger, Clock.Time, false);
        grip = Selected == null ? Grip.Move : IsOn(ScaleHandle, finger) ? Grip.Scale : IsOn(TurnHandle, finger) ? Grip.Turn : Grip.Move;
        held = grip != Grip.Move || IsAt(Selected, finger) ? Selected : Find(finger) ?? (IsInFrame(Selected, finger) ? Selected : null);
        if (held == null) return;
        (heldAt, heldScale, heldAngle) = (held.Position, held.Scale, held.Angle);
        var frame = Frame(held);
        heldReach = new SKPoint(frame.Width, frame.Height).Length / 2;
    }

    public void Follow(SKPoint finger)
    {
        if (held == null || !isDrag && SKPoint.Distance(start, finger) < Slack) return;
        if (!isDrag)
        {
            Select(held);
            Room!.Remember();
        }
        isDrag = true;
        var middle = new SKPoint(heldAt.X * Unit, heldAt.Y * Unit);
        var (before, now) = (start - middle, finger - middle);
        switch (grip)
        {
            case Grip.Move:
                held.Position = new(
                    Math.Clamp(heldAt.X + (finger.X - start.X) / Unit, 0, Screen.Width), Math.Clamp(heldAt.Y + (finger.Y - start.Y) / Unit, 0, Screen.Height));
                break;
            case Grip.Scale: held.Scale = heldScale * (1 + (now.Length - before.Length) / heldReach); break;
            case Grip.Turn: held.Angle = heldAngle + (MathF.Atan2(now.Y, now.X) - MathF.Atan2(before.Y, before.X)) * 180 / MathF.PI; break;
        }
    }

    public void LetGo()
    {
        if (isDrag && grip == Grip.Move) AudioManager.Instance.PlaySound("sound/effects/piece_land");
        else if (!isDrag && grip == Grip.Move && Clock.Time - taken < TapSeconds) Select(Find(start));
        (grip, held) = (Grip.None, null);
    }

    void Select(VisitGalleryObject? thing)
    {
        if (thing == Selected) return;
        Selected = thing;
        Change?.Invoke();
    }

    static bool IsOn(Widget handle, SKPoint finger) =>
        SKPoint.Distance(new(handle.OffsetX + handle.Place.MidX, handle.OffsetY + handle.Place.MidY), finger) < HandleRoom / 2 + Slack;

    /// Something small or thin can be taken beside its lines, too.
    bool IsInFrame(VisitGalleryObject? thing, SKPoint finger) =>
        thing != null && Frame(thing) is var frame && frame.Contains(SKMatrix.CreateRotationDegrees(-thing.Angle, frame.MidX, frame.MidY).MapPoint(finger));

    protected override void KeepUp()
    {
        base.KeepUp();
        if (Find("ScaleBtn") is not { } scale || Find("RotateBtn") is not { } turn) return;
        scale.Show = turn.Show = Selected != null;
        if (Selected == null) return;
        PutHandles(scale, turn, Corners(Selected));
    }

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        base.Draw(canvas, place);
        if (Selected != null) DrawSeam(canvas, place, Corners(Selected));
    }

    /// Stitch by stitch: a dashed line would take the graphics card longer than everything else in the room, above all the first one.
    void DrawSeam(SKCanvas canvas, SKRect place, SKPoint[] corners)
    {
        canvas.Save();
        canvas.ClipRect(place);
        canvas.Translate(place.Left, place.Top);
        for (var side = 0; side < corners.Length; side++)
        {
            var along = corners[(side + 1) % corners.Length] - corners[side];
            canvas.Save();
            canvas.Translate(corners[side]);
            canvas.RotateRadians(MathF.Atan2(along.Y, along.X));
            // Each side has one of the corners.
            canvas.DrawRect(-Chalk / 2, -Chalk / 2, along.Length, Chalk, chalk);
            for (var at = 0f; at < along.Length; at += NextStitch) canvas.DrawRect(at, -Thread / 2, Math.Min(Stitch, along.Length - at), Thread, thread);
            canvas.Restore();
        }
        canvas.Restore();
    }

    /// Around the thing as if it stood straight.
    SKRect Frame(VisitGalleryObject thing)
    {
        var width = Math.Max(LeastFrame, thing.Outline.Width * thing.Scale * Unit + 2 * Margin);
        var height = Math.Max(LeastFrame, thing.Outline.Height * thing.Scale * Unit + 2 * Margin);
        return SKRect.Create(thing.Position.X * Unit - width / 2, thing.Position.Y * Unit - height / 2, width, height);
    }

    SKPoint[] Corners(VisitGalleryObject thing)
    {
        var frame = Frame(thing);
        return SKMatrix.CreateRotationDegrees(thing.Angle, frame.MidX, frame.MidY)
            .MapPoints([frame.Location, new(frame.Right, frame.Top), new(frame.Right, frame.Bottom), new(frame.Left, frame.Bottom)]);
    }

    /// Wherever the thing stands, both can be reached, and neither lies on the other, nor on the little that is seen of the thing.
    void PutHandles(Widget scale, Widget turn, SKPoint[] corners)
    {
        var (scaleAt, turnAt) = (Inside(corners[2]), Inside(corners[1]));
        var seen = SKRect.Intersect(Around(corners), SKRect.Create(Place.Width, Place.Height));
        if ((scaleAt, turnAt) != (corners[2], corners[1]) && Math.Min(seen.Width, seen.Height) < 2 * HandleRoom)
        {
            scaleAt = Inside(new(seen.MidX > Place.Width / 2 ? seen.Left - HandleRoom / 2 : seen.Right + HandleRoom / 2, seen.MidY));
            turnAt = Inside(new(seen.MidX, seen.MidY > Place.Height / 2 ? seen.Top - HandleRoom / 2 : seen.Bottom + HandleRoom / 2));
        }
        else if (SKPoint.Distance(scaleAt, turnAt) < HandleRoom) turnAt = Inside(new(scaleAt.X, scaleAt.Y + (scaleAt.Y > Place.Height / 2 ? -HandleRoom : HandleRoom)));
        (scale.OffsetX, scale.OffsetY) = (scaleAt.X - scale.Place.MidX, scaleAt.Y - scale.Place.MidY);
        (turn.OffsetX, turn.OffsetY) = (turnAt.X - turn.Place.MidX, turnAt.Y - turn.Place.MidY);
    }

    static SKRect Around(SKPoint[] corners) =>
        new(corners.Min(corner => corner.X), corners.Min(corner => corner.Y), corners.Max(corner => corner.X), corners.Max(corner => corner.Y));

    SKPoint Inside(SKPoint point) =>
        new(Math.Clamp(point.X, HandleRoom / 2, Place.Width - HandleRoom / 2), Math.Clamp(point.Y, HandleRoom / 2, Place.Height - HandleRoom / 2));
}
