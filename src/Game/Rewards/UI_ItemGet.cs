/*
 * Shows received items one after another. OnOpening unpacks them into the queue, Take makes the
 * next one current and plays its sound, and ShowNext shrinks the old one away before it takes
 * another. Once the queue is empty, the window closes.
 */
namespace Hemline;

public partial class UI_ItemGet
{
    readonly Queue<TemplateIDNumber> queue = new();
    TemplateIDNumber gift = null!;
    ItemBase item = null!;

    /// Counts what has been shown; each brings its own confetti.
    int number;

    /// <summary>
    /// If 20 of 120 came from the card, the text is given 100 and 120. Clothes and blueprints, and
    /// items with nothing from the card, show only their number.
    /// </summary>
    string Count => item.Type is not (ItemType.Equip or ItemType.Blueprint) && FromCard is > 0 and var extra
        ? Texts.UI_ItemGet.CountTextFormat2(item.Num - extra, item.Num)
        : Texts.UI_ItemGet.CountTextFormat(item.Num);

    /// Nothing that the player has received goes by unseen.
    protected override bool ComesAgain => true;

    int FromCard => (vipData ?? []).Where(part => part.templateid == item.TemplateID).Sum(part => part.num);

    protected override void OnOpening()
    {
        foreach (var each in Gifts.Unpack(items)) queue.Enqueue(each);
        if (!Take()) Close();
    }

    async void ShowNext()
    {
        using var block = Block();
        // The item is exchanged while its scale is 0, so nobody sees the change.
        await Move(controls.AnimationRoot, scale: 0, seconds: 0.2);
        if (Take()) await Move(controls.AnimationRoot, scale: 1, seconds: 0.2);
        else Close();
    }

    static string SoundOf(int item) => item switch
    {
        ItemID.Gold => "sound/effects/coins",
        ItemID.FreeRuby or ItemID.BoughtRuby or ItemID.Ruby => "sound/effects/diamonds",
        _ => "sound/effects/new_item",
    };

    bool Take()
    {
        if (!queue.TryDequeue(out var next)) return false;
        (gift, item, number) = (next, Gifts.Create(next), number + 1);
        AudioManager.Instance.PlaySound(SoundOf(item.TemplateID));
        return true;
    }
}
