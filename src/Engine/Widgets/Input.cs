using System.Globalization;
using SkiaSharp;

namespace Hemline;

/// What a key does to a line that the player writes.
public enum Edit { Left, Right, Start, End, DeleteBefore, DeleteBehind, SelectAll, Copy, Cut, Paste }

/// A line that the player writes.
public sealed class Input : Widget
{
    const float CaretWidth = 3;
    const double BlinkSeconds = 0.5;

    int caret, anchor;
    string composed = "";
    float scrolled;
    double shownSince, nextBlink;

    /// What stands there while nothing is written.
    public string Hint { get; set => Set(ref field, value); } = "";

    /// The most letters that it takes.
    public int Limit { get; set; } = int.MaxValue;

    /// Shows dots, and gives nothing to the clipboard.
    public bool Secret { get; set; }

    /// Where the next letter comes. A binding may have made the text shorter since.
    public int Caret => Math.Min(caret, Text.Length);
    int Anchor => Math.Min(anchor, Text.Length);
    (int Start, int End) Selected => (Math.Min(Caret, Anchor), Math.Max(Caret, Anchor));
    public string SelectedText => Text[Selected.Start..Selected.End];

    bool IsWritten => Pointer.Focus == this;

    internal override string ShownText => Text != "" || composed != "" ? Visible(Text.Insert(Caret, composed)) : Hint;
    protected override string State => Text == "" && composed == "" ? "empty" : base.State;

    string Visible(string text) => Secret ? new('•', new StringInfo(text).LengthInTextElements) : text;

    /// All of it anew.
    public void TypeIn(string text)
    {
        Press(Edit.SelectAll, isSelecting: false);
        if (text == "") Press(Edit.DeleteBefore, isSelecting: false);
        else Insert(text);
    }

    /// In place of what is selected; as much as there is room for.
    public void Insert(string letters)
    {
        composed = "";
        // It is one line.
        letters = string.Concat(letters.Where(letter => !char.IsControl(letter)));
        var (start, end) = Selected;
        Replace(start, end, Cut(letters, Limit - (Text.Length - (end - start))));
    }

    /// Never within a letter that takes two places.
    static string Cut(string letters, int room)
    {
        if (letters.Length <= room) return letters;
        room = Math.Max(0, room);
        return letters[..(room > 0 && char.IsHighSurrogate(letters[room - 1]) ? room - 1 : room)];
    }

    /// The system proposes Japanese words for her letters. Until she has chosen, the keys belong to it.
    public bool IsComposing => composed != "";

    public void Compose(string letters)
    {
        composed = letters;
        LayOutAgain();
    }

    public void Press(Edit edit, bool isSelecting)
    {
        if (IsComposing) return;
        var (start, end) = Selected;
        var isAny = start < end;
        switch (edit)
        {
            case Edit.Left: Go(isAny && !isSelecting ? start : Before(Caret), isSelecting); break;
            case Edit.Right: Go(isAny && !isSelecting ? end : Behind(Caret), isSelecting); break;
            case Edit.Start: Go(0, isSelecting); break;
            case Edit.End: Go(Text.Length, isSelecting); break;
            case Edit.SelectAll: (anchor, caret) = (0, Text.Length); Screen.IsOld = true; break;
            case Edit.DeleteBefore: Replace(isAny ? start : Before(start), end, ""); break;
            case Edit.DeleteBehind: Replace(start, isAny ? end : Behind(end), ""); break;
            case Edit.Copy or Edit.Cut when isAny && !Secret:
                Device.Clipboard.Text = SelectedText;
                if (edit == Edit.Cut) Replace(start, end, "");
                break;
            case Edit.Paste: Insert(Device.Clipboard.Text); break;
        }
    }

    void Go(int to, bool isSelecting)
    {
        caret = to;
        if (!isSelecting) anchor = to;
        shownSince = Clock.Time;
        Screen.IsOld = true;
    }

    void Replace(int start, int end, string letters)
    {
        if (start == end && letters == "") return;
        Text = Text[..start] + letters + Text[end..];
        Go(start + letters.Length, isSelecting: false);
        Change?.Invoke();
    }

    /// A letter can take several places: one that the player sees as one goes as one.
    int Behind(int at) => at < Text.Length ? at + StringInfo.GetNextTextElementLength(Text, at) : at;

    int Before(int at)
    {
        var before = 0;
        for (var next = 0; next < at; next = Behind(next)) before = next;
        return before;
    }

    /// Of the letter behind that many others, as the player counts them.
    int StartOf(int letter)
    {
        var start = 0;
        for (; letter > 0; letter--) start = Behind(start);
        return start;
    }

    /// The finger or the mouse, counted from the widget's left side.
    internal void Touch(float x, bool isSelecting)
    {
        var at = Text == "" ? 0 : Line.IndexAt(x - Pad.Left + scrolled);
        Go(Math.Min(Secret ? StartOf(at) : at, Text.Length), isSelecting);
    }

    TextLines Line
    {
        get
        {
            TextLines.Measure(ShownText, Type, float.PositiveInfinity);
            return TextLines;
        }
    }

    float XOf(int letter) => Line.XOf(Visible(Text[..letter]).Length);

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        var ink = Painter.Ink(CurrentSkin);
        var inside = SKRect.Create(place.Left + Pad.Left, place.Top, place.Width - Pad.Left - Pad.Right, place.Height);
        var (top, bottom) = (inside.MidY - Fonts.Read(Type).Size * 0.65f, inside.MidY + Fonts.Read(Type).Size * 0.65f);
        var start = XOf(Caret);
        var end = composed == "" ? start : Line.XOf(Visible(Text[..Caret] + composed).Length);
        // What is written stays in sight.
        scrolled = IsWritten ? Math.Clamp(scrolled, Math.Max(0, end + CaretWidth - inside.Width), end) : 0;

        canvas.Save();
        canvas.ClipRect(SKRect.Inflate(inside, CaretWidth, 0));
        canvas.Translate(inside.Left - scrolled, 0);
        if (IsWritten && Caret != Anchor) DrawSelection(canvas, XOf(Selected.Start), XOf(Selected.End), top, bottom);
        Line.Draw(canvas, new(0, inside.Top, inside.Width, inside.Bottom), Align.Left, ink);
        if (composed != "") canvas.DrawRect(start, bottom, end - start, 2, ink);
        if (IsWritten && IsCaretSeen()) canvas.DrawRect(end, top, CaretWidth, bottom - top, ink);
        canvas.Restore();
    }

    static void DrawSelection(SKCanvas canvas, float start, float end, float top, float bottom)
    {
        using var paint = new SKPaint { Color = Look.Colour("rose") };
        canvas.DrawRect(start, top, end - start, bottom - top, paint);
    }

    /// It blinks, and is seen at once where the player puts it.
    bool IsCaretSeen()
    {
        var blinks = (int)((Clock.Time - shownSince) / BlinkSeconds);
        if (nextBlink <= Clock.Time)
        {
            nextBlink = shownSince + (blinks + 1) * BlinkSeconds;
            Loop.After(nextBlink - Clock.Time, () => Screen.IsOld = true);
        }
        return blinks % 2 == 0;
    }
}
