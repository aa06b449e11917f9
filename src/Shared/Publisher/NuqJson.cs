/*
 * Reads and writes the platform's JSON with one shared set of options. Read and Write are the way
 * in; the nested converters are called by the serializer for text, times and the two status enums,
 * while numbers in quotes are left to its own number handling. What no converter can make sense of
 * ends in JsonException, which callers can catch as one kind of failure.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Nuq;

/// The platform is loose about types: a number can come as text, a text as number or flag, a time in many forms.
public static class NuqJson
{
    /// <summary>
    /// The serializer locks these options at their first use, so a new converter belongs in this
    /// list. An enum without its own LooseChoice here gets the default handling.
    /// </summary>
    public static JsonSerializerOptions Format { get; } = new()
    {
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Converters = { new LooseText(), new LooseTime(), new LooseChoice<PaymentStatus>(), new LooseChoice<UserTextStatus>() },
    };

    /// A bare null is as little of an answer as no JSON at all.
    public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, Format) ?? throw new JsonException($"this is no {typeof(T).Name}");

    /// <summary>
    /// Declared as object, so the members of the actual type are written, anonymous types included.
    /// </summary>
    public static string Write(object what) => JsonSerializer.Serialize(what, Format);

    sealed class LooseText : JsonConverter<string>
    {
        /// <summary>
        /// The number 1.50 becomes "1.50" whatever the culture, and true becomes "True" with a
        /// capital. An object or an array is refused.
        /// </summary>
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.TokenType switch
        {
            JsonTokenType.String => reader.GetString(),
            JsonTokenType.Number => reader.GetDecimal().ToString(CultureInfo.InvariantCulture),
            JsonTokenType.True or JsonTokenType.False => $"{reader.GetBoolean()}",
            _ => throw new JsonException(),
        };

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }

    sealed class LooseChoice<T> : JsonConverter<T> where T : struct, Enum
    {
        /// <summary>
        /// Both 2 and "2" give PaymentStatus.Completed, but the name "Completed" is refused. The
        /// number isn't checked against the enum: 9 becomes a value without a name.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => (T)Enum.ToObject(type,
            reader.TokenType == JsonTokenType.Number ? reader.GetInt32()
            : reader.TokenType == JsonTokenType.String && int.TryParse(reader.GetString(), CultureInfo.InvariantCulture, out var number) ? number
            : throw new JsonException());

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteNumberValue(Convert.ToInt32(value, CultureInfo.InvariantCulture));
    }

    sealed class LooseTime : JsonConverter<DateTime>
    {
        /// <summary>
        /// A time without an offset counts as UTC, and one with an offset is converted: 09:00+09:00
        /// becomes 00:00 UTC.
        /// </summary>
        const DateTimeStyles Universal = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            DateTime.TryParse(reader.GetString(), CultureInfo.InvariantCulture, Universal, out var time) ? time : throw new JsonException();

        /// <summary>
        /// Writes neither offset nor fractions of a second. Read takes the text for UTC, so the
        /// value should be in UTC already.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) =>
            writer.WriteStringValue(value.ToString(CultureInfo.InvariantCulture));
    }
}
