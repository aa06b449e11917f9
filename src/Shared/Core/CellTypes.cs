using System.Globalization;

namespace Hemline;

// The small values that many tables carry in their cells.

/// "100001,50": an item and how many of it.
public sealed record TemplateIDCount(int TemplateID, int Count);

/// "100001,10,50": between so many and so many.
public sealed record TemplateIDRandomCount(int TemplateID, int MinCount, int MaxCount);

/// "30,100001,50": with a rate, whose scale the table says.
public sealed record TemplateIDCountRate(int TemplateID, int Count, int Rate);

/// "30,100001": an item with a rate.
public sealed record TemplateIDRate(int TemplateID, int Rate);

/// One point of a curve.
public readonly record struct LerpPoint<TKey, TValue>(TKey Key, TValue Value);

/// Each part from 0 to 1.
public readonly record struct Colour(float R, float G, float B, float A)
{
    /// "#FF0000" or "FF000080"; the last pair is how much covers what lies below.
    public static Colour Parse(string text)
    {
        var digits = text.Replace("#", "");
        if (digits.Length is not (6 or 8)) throw new FormatException();
        float Part(int pair) => byte.Parse(digits.AsSpan(pair * 2, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture) / 255f;
        return new(Part(0), Part(1), Part(2), digits.Length == 8 ? Part(3) : 1);
    }

    public override string ToString() => $"#{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    static byte Byte(float part) => (byte)MathF.Round(part * 255);
}
