namespace Hemline;

public partial class DrawnCard
{
    /// Ten small cards with words on each would be a wall of them.
    const float LeastForWords = 400;
}
