/*
 * Turns the share of a movement's time that is over into the share of its way, for a named curve.
 * Of splits the name into a curve and a way to run it, In holds the slow-starting form of each
 * curve, and the Out and InOut forms are mirrored from that one.
 */
namespace Hemline;

/// How a movement begins and ends. In starts slowly, Out ends slowly, InOut does both.
public enum Ease
{
    /// <summary>
    /// Of counts on this order: Linear first, then threes of In, Out and InOut, in the order of the
    /// cases of In.
    /// </summary>
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InElastic, OutElastic, InOutElastic,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
}

static class Eases
{
    const float Overshoot = 1.70158f;

    /// How far a movement is when that much of its time is over.
    public static float Of(Ease ease, float time)
    {
        // Both ends are exact, which the formulas alone don't give: the Expo curve would start at
        // 2^-10.
        if (ease == Ease.Linear || time is <= 0 or >= 1) return Math.Clamp(time, 0, 1);
        // OutBack is 26, so 25 / 3 gives curve 8 and 25 % 3 gives way 1.
        var (curve, way) = (((int)ease - 1) / 3, ((int)ease - 1) % 3);
        return way switch
        {
            0 => In(curve, time),
            1 => 1 - In(curve, 1 - time),
            _ => time < 0.5f ? In(curve, 2 * time) / 2 : 1 - In(curve, 2 - 2 * time) / 2,
        };
    }

    static float In(int curve, float time) => curve switch
    {
        0 => 1 - MathF.Cos(time * MathF.PI / 2),
        1 => time * time,
        2 => time * time * time,
        3 => time * time * time * time,
        4 => time * time * time * time * time,
        5 => MathF.Pow(2, 10 * time - 10),
        6 => 1 - MathF.Sqrt(1 - time * time),
        7 => -MathF.Pow(2, 10 * time - 10) * MathF.Sin((time * 10 - 10.75f) * MathF.Tau / 3),
        8 => (Overshoot + 1) * time * time * time - Overshoot * time * time,
        _ => 1 - Bounce(1 - time),
    };

    static float Bounce(float time)
    {
        // Width squared is Height, so each arc meets the next at 1: at 2 / 2.75 the third gives
        // 0.0625 + 0.9375.
        const float Height = 7.5625f, Width = 2.75f;
        return time switch
        {
            < 1 / Width => Height * time * time,
            < 2 / Width => Height * (time -= 1.5f / Width) * time + 0.75f,
            < 2.5f / Width => Height * (time -= 2.25f / Width) * time + 0.9375f,
            _ => Height * (time -= 2.625f / Width) * time + 0.984375f,
        };
    }
}
