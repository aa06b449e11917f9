/*
 * Scales whole numbers from text cells into floats and back, while the binary form holds the float
 * itself.
 */
using System.Globalization;

namespace Hemline;

/// A number that stands in ten-thousandths in a CSV file: 12345 is 1.2345.
public readonly record struct Fraction(float Value)
{
    const float Parts = 10000;

    /// <summary>
    /// A blank cell reads as 0 and is written back as "0"; without rounding, float error could
    /// leave decimals that int.Parse rejects.
    /// </summary>
    internal static readonly Cell<Fraction> Cell = new(
        text => new(text.Trim() == "" ? 0 : int.Parse(text, CultureInfo.InvariantCulture) / Parts),
        value => MathF.Round(value.Value * Parts).ToString(CultureInfo.InvariantCulture),
        file => new(file.ReadSingle()),
        (file, value) => file.Write(value.Value));

    public static implicit operator float(Fraction fraction) => fraction.Value;
}
