namespace Hemline;

/// A manager's property that lights the dot on the door to that window: a yes or no, or how many.
[AttributeUsage(AttributeTargets.Property, AllowMultiple = true)]
public sealed class NewsAttribute(string window) : Attribute
{
    public string Window => window;
}
