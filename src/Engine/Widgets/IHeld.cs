using SkiaSharp;

namespace Hemline;

/// A widget that follows the finger from where it comes down until it is lifted. Nothing around it scrolls meanwhile.
/// Points are counted from its upper left corner.
public interface IHeld
{
    void Take(SKPoint finger);
    void Follow(SKPoint finger);
    void LetGo() { }
}

/// It holds pieces that are pulled aside, each a widget in it. On the keyboard arrows choose one, Enter takes it, and the next arrow pulls it.
public interface IPulled : IHeld
{
    /// Whether the last touch has taken a piece.
    bool HasTaken { get; }
}
