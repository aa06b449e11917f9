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
