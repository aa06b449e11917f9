namespace Hemline;

public partial class UI_ItemGet
{
    readonly Queue<ItemBase> queue = new();
    ItemBase item = null!;

    /// Counts what has been shown; each brings its own confetti.
    int number;

    bool CanDyeing => item is EquipItem { AllowDyeing: true };

    string Count => item.Type is not (ItemType.Equip or ItemType.Blueprint) && FromCard is > 0 and var extra
        ? Texts.UI_ItemGet.CountTextFormat2(item.Num - extra, item.Num)
        : Texts.UI_ItemGet.CountTextFormat(item.Num);

    int FromCard => (vipData ?? []).Where(part => part.templateid == item.TemplateID).Sum(part => part.num);

    protected override void OnOpening()
    {
        foreach (var received in Gifts.Merge(Gifts.Open(items))) queue.Enqueue(Gifts.Create(received));
        if (!Take()) Close();
    }

    async void ShowNext()
    {
        using var block = Block();
        await Move(controls.AnimationRoot, scale: 0, seconds: 0.2);
        if (Take()) await Move(controls.AnimationRoot, scale: 1, seconds: 0.2);
        else Close();
    }

    /// A pack inside a pack is opened when its turn comes.
    bool Take()
    {
        while (queue.TryDequeue(out var next))
        {
            if (next.Type != ItemType.Gift)
            {
                (item, number) = (next, number + 1);
                AudioManager.Instance.PlaySound("sound/effects/new_item");
                return true;
            }
            foreach (var inside in ItemManager.GetGiftItemInfo(next)) queue.Enqueue(Gifts.Create(inside));
        }
        return false;
    }
}
