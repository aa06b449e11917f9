/*
 * Gathers the affix pairs once, when the object is created.
 */
namespace Hemline;

public partial class OppositeNames
{
    readonly AffixPair[] pairs = [.. AffixPair.All()];
}
