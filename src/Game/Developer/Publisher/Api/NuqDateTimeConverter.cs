/*
 * Converts between DateTime and text by FormatString and the invariant culture, so the culture
 * passed in has no say over these two types. ConvertFrom swaps one for the other, and ConvertTo
 * leans on it when the value isn't already of the wanted type.
 */
using System.ComponentModel;
using System.Globalization;

namespace Nuq.Api;

/// Writes and reads a time in exactly one form, wherever the game is played.
public class NuqDateTimeConverter : TypeConverter
{
    public string FormatString { get; set; } = "yyyy-MM-dd HH:mm:ss";

    public override bool CanConvertFrom(ITypeDescriptorContext? context, Type sourceType) => IsKnown(sourceType) || base.CanConvertFrom(context, sourceType);
    public override bool CanConvertTo(ITypeDescriptorContext? context, Type? destinationType) => IsKnown(destinationType) || base.CanConvertTo(context, destinationType);

    static bool IsKnown(Type? type) => type == typeof(string) || type == typeof(DateTime) || type == typeof(DateTime?);

    public override object? ConvertFrom(ITypeDescriptorContext? context, CultureInfo? culture, object value) => value switch
    {
        string text => DateTime.ParseExact(text, FormatString, CultureInfo.InvariantCulture),
        DateTime time => time.ToString(FormatString, CultureInfo.InvariantCulture),
        _ => base.ConvertFrom(context, culture, value),
    };

    /// <summary>
    /// A null or fitting value comes back untouched; without that test, a text wanted as text would
    /// be parsed into a DateTime.
    /// </summary>
    public override object? ConvertTo(ITypeDescriptorContext? context, CultureInfo? culture, object? value, Type destinationType) =>
        value == null || destinationType.IsInstanceOfType(value) ? value
        : IsKnown(destinationType) ? ConvertFrom(context, culture, value)
        : base.ConvertTo(context, culture, value, destinationType);
}
