namespace Hemline;

/// What the player is about to buy, and what has changed once it is hers.
public sealed class Deal(Ware ware, int wanted)
{
    public Ware Ware => ware;
    public int Most { get; } = ware.Row.IsOneOfAKind ? 1 : ExChangeItemTemplateInfo.MostAtOnce;
    public int Num { get; set; } = ware.Row.IsOneOfAKind ? 1 : Math.Clamp(wanted, 1, ExChangeItemTemplateInfo.MostAtOnce);
    public bool IsDone { get; private set; }

    /// When she paid.
    public int OwnedBefore { get; private set; }
    public int MoneyBefore { get; private set; }

    public long Total => ware.Total(Num);
    public long BeforeSale => (long)ware.Row.Price * Num;

    public async Task Pay()
    {
        (OwnedBefore, MoneyBefore) = (ware.Owned, ware.Money);
        await Server.Shop.exchange(ware.Shop.ShopID, ware.Row.ID, Num);
        IsDone = true;
        AudioManager.Instance.PlaySound("sound/effects/coins");
    }
}
