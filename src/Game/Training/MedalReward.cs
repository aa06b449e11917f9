/*
 * Picks the first prize, or 0 gold for an empty reward.
 */
namespace Hemline;

public partial class MedalReward
{
    TemplateIDCount First => reward.FirstOrDefault() ?? new(ItemID.Gold, 0);
}
