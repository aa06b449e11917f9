/*
 * Packs the food for an outing. The basket holds one template ID for each filled place, without
 * gaps, and each change replaces the whole array. Add and Remove work by kind of food, Empty by
 * place, and GoOn hands the basket to the dressing room once something is in it.
 */
namespace Hemline;

public partial class UI_Explore_SelectItem
{
    const int Hour = 3600, Seen = 4;

    readonly int[] places = [.. Enumerable.Range(0, Picnic.Places)];

    /// What is in her bag, the most of it first.
    ItemBase[] foods = [];
    CharacterModel model = null!;

    int[] Basket => food ?? [];
    bool IsFull => Basket.Length >= Picnic.Places;
    bool IsEmpty => Basket.Length == 0;
    bool HasMore => foods.Length > Seen;
    /// <summary>
    /// Seconds are summed before dividing, so halves add up: 1800 and 5400 make 2 hours. What is
    /// left over is dropped.
    /// </summary>
    int Hours => Basket.Sum(Picnic.SecondsOf) / Hour;
    float Filled => (float)Basket.Length / Picnic.Places;

    /// <summary>
    /// The foods must be listed before the basket is trimmed against them. Three of a kind with two
    /// left become two, and a kind that has run out goes altogether.
    /// </summary>
    protected override void OnOpening()
    {
        model = Own(new CharacterModel(heroine));
        foods =
        [
            .. ItemManager.Instance.GetItems(ItemType.Food)
                .Where(item => item.Num > 0 && Picnic.SecondsOf(item.TemplateID) > 0)
                .DistinctBy(item => item.TemplateID).OrderByDescending(item => item.Num),
        ];
        // She may have been to the teahouse meanwhile, and hungry.
        food = [.. Basket.GroupBy(item => item).SelectMany(same => same.Take(Array.Find(foods, item => item.TemplateID == same.Key)?.Num ?? 0))];
    }

    public int InBasket(ItemBase item) => Basket.Count(other => other == item.TemplateID);
    public bool CanTake => !IsFull;
    public string At(int place) => place < Basket.Length ? Items.IconPath(Basket[place]) : "";

    public async void Add(ItemBase item)
    {
        // Packing doesn't lower Num, so what is already in the basket has to be counted against
        // it.
        if (item.Num > InBasket(item))
        {
            if (IsFull) return;
            food = [.. Basket, item.TemplateID];
            AudioManager.Instance.PlaySound("sound/effects/choose");
        }
        else if (await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_Explore_SelectItem.BagNullHint))) UI_SalonShop.Open();
    }

    public void Remove(int item)
    {
        // The last of its kind goes and those behind it move up: 5, 7, 5, 8 without a 5 becomes 5,
        // 7, 8.
        var last = Array.LastIndexOf(Basket, item);
        if (last < 0) return;
        food = [.. Basket[..last], .. Basket[(last + 1)..]];
        AudioManager.Instance.PlaySound("sound/effects/undo");
    }

    public void Empty(int place)
    {
        // Places past the basket's end are empty and do nothing. Of two alike, the later one goes,
        // whichever was touched.
        if (place < Basket.Length) Remove(Basket[place]);
    }

    void GoOn()
    {
        if (IsEmpty) MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_Explore_SelectItem.SelectItemNullHint);
        else UI_Explore_ChangeEquip.Open(heroine, topic, Basket);
    }
}
