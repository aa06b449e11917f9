using System.Globalization;

namespace Hemline;

/// What a movement changes in a widget.
public enum Aspect { X, Y, Scale, Rotation, Turn, Opacity }

/// One movement as a template says it: "x from -260 in 0.4 after 0.2 out-back". The other end is where the template puts the widget.
/// With "forever" it begins again and again, with "swing" it goes to and fro.
public sealed record Movement(
    Aspect What, float? From, float? To, double Seconds, double After = 0, Ease Ease = Ease.OutQuad, bool IsEndless = false, bool IsSwing = false)
{
    /// When it has arrived for the first time.
    public double End => After + Seconds;

    public static Movement[] Parse(string text) => [.. text.Split(',').Select(ParseOne)];

    static Movement ParseOne(string text)
    {
        var movement = new Movement(default, null, null, 0.2);
        var words = new Queue<string>(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        float Number() => float.Parse(words.Dequeue(), CultureInfo.InvariantCulture);
        if (!words.TryDequeue(out var what) || !Enum.TryParse<Aspect>(what, ignoreCase: true, out var aspect)) throw new FormatException($"Nothing moves by '{what}'");

        movement = movement with { What = aspect };
        while (words.TryDequeue(out var word))
        {
            movement = word switch
            {
                "from" => movement with { From = Number() },
                "to" => movement with { To = Number() },
                "in" => movement with { Seconds = Number() },
                "after" => movement with { After = Number() },
                "forever" => movement with { IsEndless = true },
                "swing" => movement with { IsEndless = true, IsSwing = true, Ease = Ease.InOutSine },
                _ when Enum.TryParse<Ease>(word.Replace("-", ""), ignoreCase: true, out var ease) => movement with { Ease = ease },
                _ => throw new FormatException($"'{word}' says nothing about the movement \"{text.Trim()}\""),
            };
        }
        return movement;
    }
}
