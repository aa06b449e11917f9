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
        var now = (ulong)Clock.Now;
        Hint = ExChangeItemsTemplate.NextAtDraper(templateID, now) is { } next ? Texts.UI_DropWay.ComesToDraper(Utility.LeftTimeToString(next - now))
            : GiftShopTemplate.NextOf(templateID, now) is { } day ? Texts.UI_DropWay.ComesToShop(Utility.LeftTimeToString(day - now))
            : item is EquipItem && GachaManager.MayHold(templateID) ? Texts.UI_DropWay.ComesFromTrunk
            : DyeingTemplate.All.Any(dye => dye.TargetEquipTemplateID == templateID) ? Texts.UI_DropWay.ComesFromDyeing : Texts.UI_DropWay.NoDropWayHintText;
        ways = [.. DropWay.Of(templateID)];
        if (ItemDropTemplate.GetData(templateID) is { DropWayTips: not "" } row) Hint = Localization.GetText(row.DropWayTips);
    }

    public void Go(DropWay way)
    {
        if (way.WhyNot is { } reason)
        {
            MessageBox.ShowRoll(reason, "lock");
            AudioManager.Instance.PlaySound("sound/effects/not_possible");
            return;
        }
        Close();
        way.Enter(targetCount);
    }
}
