namespace Hemline;

public partial class UI_DropWay
{
    ItemBase item = null!;
    DropWay[] ways = [];
    string hint = "";

    /// She has one, and more are wanted.
    bool NeedsSecond => targetCount > 0 && item is EquipItem { Num: > 0 };

    protected override void OnOpening()
    {
        item = ItemManager.Instance.GetOrCreateItem(templateID) ?? throw new MissingRow("ItemTemplate", templateID);
        hint = ExChangeItemsTemplate.NextAtDraper(templateID, (ulong)Clock.Now) is { } next ? Texts.UI_DropWay.ComesToDraper(Utility.LeftTimeToString(next - (ulong)Clock.Now))
            : item is not EquipItem equip ? Texts.UI_DropWay.NoDropWayHintText
            : GachaManager.MayHold(templateID) ? Texts.UI_DropWay.ComesFromTrunk
            : equip.Template.IsColourway ? Texts.UI_DropWay.ComesFromDyeing : Texts.UI_DropWay.NoDropWayHintText;
        ways = [.. DropWay.Of(templateID)];
        if (ItemDropTemplate.GetData(templateID) is { DropWayTips: not "" } row) hint = Localization.GetText(row.DropWayTips);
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
