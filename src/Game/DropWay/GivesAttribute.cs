namespace Hemline;

/// In which order “Where to get it” names the ways to a thing. One that must come later than another says FoundAt.Counter + 1.
public enum FoundAt { Counter = 100, Event = 200, Gift = 300, Contest = 400, Luck = 500, Goal = 600, Workshop = 700 }

/// A manager's method that says by which ways an item can be had from it: IEnumerable<DropWay> WaysTo(int item).
[AttributeUsage(AttributeTargets.Method)]
public sealed class GivesAttribute(FoundAt turn) : Attribute
{
    public FoundAt Turn => turn;
}
