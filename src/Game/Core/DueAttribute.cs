namespace Hemline;

/// What the player finds when she comes home, in this order. A feature that must come later than another says AtHome.Return + 1.
public enum AtHome
{
    /// Systems that have opened.
    System = 100,

    /// Windows that she had left to do something elsewhere.
    Return = 200,

    /// Suits that are complete, while she still knows which win has brought the last piece.
    Suit = 250,
    Tutorial = 300,
    Reminder = 500,
    Message = 600,
}

/// A manager's method that opens what is due when the player comes home, if anything is. The next one waits until that has closed,
/// and the task if there is one. True means that the player has something else to do now: nothing more comes.
[AttributeUsage(AttributeTargets.Method)]
public sealed class DueAttribute(AtHome turn) : Attribute
{
    public AtHome Turn => turn;
}
