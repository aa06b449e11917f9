namespace Hemline;

public partial class UI_DropWay
{
    ItemBase item = null!;
    DropWay[] ways = [];
    string hint = Texts.UI_DropWay.NoDropWayHintText;

    protected override void OnOpening()
    {
        item = ItemManager.Instance.GetOrCreateItem(templateID) ?? throw new MissingRow("ItemTemplate", templateID);
        ways = [.. DropWay.Of(templateID)];
        if (ItemDropTemplate.GetData(templateID) is { DropWayTips: not "" } row) hint = Localization.GetText(row.DropWayTips);
    }

    public void Go(DropWay way)
    {
        Close();
        if (way.WhyNot is { } reason)
        {
            MessageBox.ShowRoll(reason, "lock");
            AudioManager.Instance.PlaySound("sound/effects/not_possible");
        }
        else way.Enter(targetCount);
    }
}
