/*
 * Shows the ways to one item. Opening loads the item, its ways and a hint by templateID, and Go
 * follows the chosen way with a target made from the same item and the wanted count.
 */
namespace Hemline;

public partial class UI_DropWay
{
    ItemBase item = null!;
    DropWay[] ways = [];
    public string Hint { get; private set; } = "";

    /// She has one, and more are wanted; or none, and one of two will be used.
    bool NeedsSecond => item is EquipItem { Num: var num } && targetCount + num > 1;

    protected override void OnOpening()
    {
        item = ItemManager.Instance.GetOrCreateItem(templateID) ?? throw new MissingRow("ItemTemplate", templateID);
        ways = [.. DropWay.Of(templateID)];
        Hint = DropWay.HintFor(templateID);
    }

    public void Go(DropWay way)
    {
        // A way with a reason against it leaves the list open, so another can be picked.
        if (way.WhyNot is { } reason)
        {
            MessageBox.ShowRoll(reason, "lock");
            AudioManager.Instance.PlaySound("sound/effects/not_possible");
            return;
        }
        Close();
        way.Go(ItemTarget.For(templateID, targetCount));
    }
}
