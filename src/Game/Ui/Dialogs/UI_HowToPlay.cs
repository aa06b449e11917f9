/*
 * Splits the rules into lines and numbers them from 1; empty lines are dropped first and use up no
 * number.
 */
namespace Hemline;

public partial class UI_HowToPlay
{
    (int Number, string Text)[] rules = [];

    protected override void OnOpening() => rules = [.. param.Content.Split('\n', StringSplitOptions.RemoveEmptyEntries).Index().Select(line => (line.Index + 1, line.Item))];
}
