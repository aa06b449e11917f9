namespace Hemline;

/// The dress in which a customer has left most on the counter, kept on this device. She comes back with another purse, and then has another one.
static class BestDress
{
    const string Key = "MyShopManager.SaveBestHistoryDress_ID={0},ShopLevel={1}";

    /// The pieces that were lent to her.
    public static int[] Of(MyShopCustomer customer) => Stored(customer) is [_, .. var pieces] ? pieces : [];

    /// The same, if all of it still hangs here and she would be as happy with it as she was. Otherwise nothing.
    public static EquipItem[] Whole(MyShopCustomer customer)
    {
        var pieces = Of(customer);
        EquipItem[] here = [.. pieces.Select(EquipItemManager.Instance.GetEquipItem).OfType<EquipItem>()];
        return here.Length > 0 && here.Length == pieces.Length && customer.Judge(here).Result == ServeResult.Understood ? here : [];
    }

    public static void Keep(MyShopCustomer customer, EquipItem[] lent, ulong income)
    {
        if (KeyOf(customer) is not { } key || Stored(customer) is [var best, ..] && (ulong)best >= income) return;
        PlayerPrefsEX.SetIntArray(key, [(int)income, .. lent.Select(equip => equip.TemplateID)], isGlobal: false);
    }

    static int[] Stored(MyShopCustomer customer) => KeyOf(customer) is { } key ? PlayerPrefsEX.GetIntArray(key, isGlobal: false) : [];

    static string? KeyOf(MyShopCustomer customer) =>
        customer.TemplateData.Money.Where(point => point.Value <= customer.Money).Select(point => string.Format(Key, customer.Id, point.Key)).FirstOrDefault();
}
