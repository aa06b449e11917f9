namespace Hemline.GameServer;

/// Lists that the client keeps beside its items: clothes by their number, postcards, patterns.
static class Belongings
{
    public static void Describe(Account player, LoginResponseData_Player login)
    {
        var owned = player.Items;
        login.items = [.. owned.Where(item => !item.IsMoney).Select(item => item.ToReply())];
        login.collect = CountClothes(owned);
        login.blueprint = Of(ItemType.Blueprint, owned);
        login.postcard = player.Postcards;
    }

    /// Only what follows from the changed items.
    public static void Tell(Account player, OwnedItem[] changed, UpdatePlayer_Data changes)
    {
        if (changed.Any(item => item.Type == ItemType.Equip)) changes.collect = CountClothes(player.Items);
        if (changed.Any(item => item.Type == ItemType.Blueprint)) changes.blueprint = Of(ItemType.Blueprint, player.Items);
        if (changed.Any(item => item.Type == ItemType.HeadFrame)) changes.headframe = player.HeadFrames;
        if (changed.Any(item => item.Type == ItemType.PostCard)) changes.postcard = player.Postcards;
    }

    /// In an order that doesn't tell which of them are saved already.
    static int[] Of(ItemType type, IEnumerable<OwnedItem> items) => [.. items.Where(item => item.Type == type).Select(item => item.TemplateID).Order()];

    /// What a heroine brings along isn't collected.
    public static int CountClothes(OwnedItem[] owned) =>
        owned.Count(item => item.Type == ItemType.Equip && EquipItemTemplate.GetData(item.TemplateID) is { IsDefaultEquip: false });
}
