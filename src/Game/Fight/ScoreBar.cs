/*
 * Fills a bar in layers: score 250 with layer 100 gives 1, 1, then 0.5.
 */
namespace Hemline;

public partial class ScoreBar
{
    float Layer(int number) => layer > 0 ? Math.Clamp((float)score / layer - number, 0, 1) : 0;
}
