/*
 * Splits points into layers of whole: 250 of 100 half-fills layer 2.
 */
namespace Hemline;

public partial class ScoreBar
{
    float Layer(int number) => whole > 0 ? Math.Clamp((float)points / whole - number, 0, 1) : 0;
}
