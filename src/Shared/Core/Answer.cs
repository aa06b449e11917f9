using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

namespace Hemline;

/// What came back: a status, and with 0 the reply. Other servers tell with it why they are closed.
public sealed record Answer<T>(int Status, T Data, string? StopTip);

/// Reads answers. What a reply doesn't mention is empty, and what nobody knows is skipped.
public static class Answers
{
    static readonly JsonSerializerOptions format = new()
    {
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { FillGaps } },
    };

    public static Answer<T> Read<T>(string text)
    {
        using var json = JsonDocument.Parse(text);
        if (json.RootElement.ValueKind != JsonValueKind.Object) throw new JsonException("This is no answer");
        var status = json.RootElement.TryGetProperty("status", out var number) && number.ValueKind == JsonValueKind.Number && number.TryGetInt32(out var code) ? code : 0;
        var hasData = json.RootElement.TryGetProperty("data", out var data) && data.ValueKind != JsonValueKind.Null;
        if (status != 0) return new(status, default!, data.ValueKind == JsonValueKind.Object && data.TryGetProperty("stoptip", out var tip) ? tip.ToString() : null);
        return new(0, hasData ? data.Deserialize<T>(format)! : throw new JsonException("The answer is empty"), null);
    }

    /// A text, list or map that may not be null but wasn't there becomes an empty one.
    static void FillGaps(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        var nullability = new System.Reflection.NullabilityInfoContext();
        (JsonPropertyInfo Property, object Empty)[] needed =
        [
            .. from property in type.Properties
               where property is { Get: not null, Set: not null, AttributeProvider: System.Reflection.PropertyInfo info }
                   && nullability.Create(info).ReadState == System.Reflection.NullabilityState.NotNull
               let empty = EmptyOf(property.PropertyType)
               where empty != null
               select (property, empty),
        ];
        if (needed.Length == 0) return;
        type.OnDeserialized = reply =>
        {
            foreach (var (property, empty) in needed)
                if (property.Get!(reply) == null) property.Set!(reply, empty is IDictionary ? Activator.CreateInstance(property.PropertyType) : empty);
        };
    }

    static object? EmptyOf(Type type) =>
        type == typeof(string) ? ""
        : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0)
        : type.IsAssignableTo(typeof(IDictionary)) ? Activator.CreateInstance(type)
        : null;
}
