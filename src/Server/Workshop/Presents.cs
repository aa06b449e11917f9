namespace Hemline.GameServer;

/// What somebody is given, and hasn't bought, drawn or won. Nobody is pleased with the same dress twice: whoever has a piece gets what unpicking it leaves, and for a second frame or pattern brass. The reply says so.
public static class Presents
{
    const int BrassForASecond = 500;

    public static IEnumerable<TemplateIDNumber> Give(this Account player, TemplateIDCount gift)
    {
        TemplateIDNumber[] contents = [.. ItemTemplate.Open(new(gift.TemplateID, gift.Count))];
        return contents.Any(item => IsSecond(player, item.templateid)) ? [.. contents.Select(item => Give(player, item))] : [player.Grant(gift)];
    }

    static bool IsSecond(Account player, int item) => (ItemTemplate.IsOneOfAKind(item) || EquipItemTemplate.GetData(item) is { CanDecompose: true, IsDefaultEquip: false }) && player.Count(item) > 0;

    static TemplateIDNumber Give(Account player, TemplateIDNumber item) =>
        !IsSecond(player, item.templateid) ? player.Grant(item.templateid, item.num)
        : item with { left = ItemTemplate.IsOneOfAKind(item.templateid) ? [player.Grant(ItemID.Gold, BrassForASecond * item.num)] : player.Unpick([(item.templateid, item.num)]) };
}
