using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json.Serialization.Metadata;

namespace Hemline;

/// On a class, a property or a column whose name has changed since players have been saved with it.
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Property | AttributeTargets.Parameter)]
public sealed class WasAttribute(params string[] names) : Attribute
{
    public string[] Names => names;

    static readonly ConcurrentDictionary<Type, string[]> all = [];

    public static string[] NamesOf(Type type) => all.GetOrAdd(type, static type => type.GetCustomAttribute<WasAttribute>()?.Names ?? []);
    public static string[] NamesOf(ParameterInfo column) => column.GetCustomAttribute<WasAttribute>()?.Names ?? [];

    /// A record's properties are written as its parameters.
    public static string[] NamesOf(PropertyInfo property) =>
        property.GetCustomAttribute<WasAttribute>()?.Names
        ?? property.DeclaringType!.GetConstructors().SelectMany(made => made.GetParameters()).Where(parameter => parameter.Name == property.Name).SelectMany(NamesOf).ToArray();

    /// Lets whatever is read from JSON be found under its earlier names, too.
    public static DefaultJsonTypeInfoResolver Resolver { get; } = new() { Modifiers = { AddNames } };

    static void AddNames(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object) return;
        foreach (var property in type.Properties.ToArray())
            foreach (var name in property.AttributeProvider is PropertyInfo own ? NamesOf(own) : [])
            {
                var before = type.CreateJsonPropertyInfo(property.PropertyType, name);
                before.Set = property.Set;
                type.Properties.Add(before);
            }
    }
}
