namespace Hemline;

/// Something that the player looks for on the stages: how many she wants, and how many she had when she set out.
public sealed record ItemTarget(int TemplateID, int TargetCount, int BaseNum)
{
    /// Null for whoever is only looking.
    public static ItemTarget? For(int item, int wanted) => wanted > 0 ? new(item, wanted, ItemManager.Instance.GetItemNum(item)) : null;

    public int Missing => Math.Max(0, BaseNum + TargetCount - ItemManager.Instance.GetItemNum(TemplateID));

    public bool TellIfReached()
    {
        if (Missing > 0) return false;
        MessageBox.ShowRoll(Texts.UI_DropWay.CheckTarget);
        AudioManager.Instance.PlaySound("sound/effects/twinkle");
        return true;
    }
}
