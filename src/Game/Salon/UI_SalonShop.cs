/*
 * Sells the teahouse's dishes and lets the player eat those she has. The list is made once,
 * today's menu first and leftovers behind it, and CurrentIndex points into it; dish, price and
 * total follow from that at each reading. A dish can go off sale while the window is open, so Buy
 * looks at the clock again.
 */
namespace Hemline;

public partial class UI_SalonShop
{
    const int MinBuyNum = 1, MaxBuyNum = SalonShopData.MaxBuyNum;

    readonly SalonShopData[] foods = [.. SalonManager.GetSalonShopItems(), .. SalonManager.GetLeftovers()];
    int num = MinBuyNum;
    bool hasEaten;

    /// Another dish, another order.
    int CurrentIndex
    {
        get;
        // The right side is worked out before either is set, so value is compared with the old
        // index: the same dish keeps its number, another starts at 1 again.
        set => (field, num) = (value, value == field ? num : MinBuyNum);
    }

    SalonShopData Food => foods[CurrentIndex];
    bool IsSold => Food.IsOnSaleAt(Clock.Now);
    TemplateIDCount Price => Food.Price!;
    int Total => Price.Count * num;
    bool CanPay => Player.Me.GetMoneyValue(Price.TemplateID) >= Total;

    /// Each day she has another kindness ready.
    string Speech => hasEaten ? Texts.UI_SalonShop.Slowly : Localization.OneOf("UI_SalonShop.Greeting.", Calendar.Today((ulong)Clock.Now));
    bool CanEat => ItemManager.Instance.GetItemNum(Food.TemplateID) > 0 && SalonManager.Instance.IsEatFoodLimit;
    bool IsFirst => CurrentIndex == 0;
    bool IsLast => CurrentIndex == foods.Length - 1;

    /// <summary>
    /// A dish that isn't in the list gives -1, which becomes the first one.
    /// </summary>
    protected override void OnOpening() => CurrentIndex = Math.Max(0, Array.IndexOf(foods, data));

    public void Choose(SalonShopData food) => CurrentIndex = Array.IndexOf(foods, food);

    async void Buy()
    {
        var food = Food;
        if (!food.IsOnSaleAt(Clock.Now))
        {
            MessageBox.Show(Texts.Common.Error, Texts.UI_Salonshop.TimeOutHintText);
            return;
        }
        // The choice may change while the server answers, so the message speaks of the dish and
        // number that were ordered.
        var ordered = num;
        var reply = await Call(Server.Salon.buyfood(food.TemplateID, ordered));
        if (ItemTemplate.Row(food.TemplateID).Type == ItemType.Gift) UI_ItemGet.Open([.. reply.items]);
        else MessageBox.ShowRoll(Texts.UI_SalonShop.Bought(Items.NameOf(food.TemplateID), ordered), "teacup");
    }

    /// At home the next in the bag is eaten. Here she chooses.
    async void Eat()
    {
        await Call(SalonManager.Instance.SendUseSalonShopFood(ItemManager.Instance.GetItem(Food.TemplateID)!));
        AudioManager.Instance.PlaySound("sound/effects/eat");
        hasEaten = true;
    }
}
