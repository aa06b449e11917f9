namespace Hemline;

/// The teahouse as the player finds it now: what is on the menu, what is in her bag, and whether she may still eat.
public sealed class SalonManager : Manager<SalonManager>, IChanges
{
    /// Yesterday's cake is forgiven.
    public SalonManager() => Listen(SyncManager.On(SyncFlag.DailyReset), () => Player.Me.SalonEatFoodNum = []);

    public void Take(UpdatePlayer_Data changes) => Player.Me.SalonEatFoodNum = changes.salonnum ?? Player.Me.SalonEatFoodNum;

    static SalonData? Slot => SalonTemplate.At(Clock.Now);

    /// The teahouse pours, and she hasn't had her fill there.
    public bool IsEatFoodLimit => Slot is { } slot && Player.Me.SalonEatFoodNum.GetValueOrDefault($"{slot.ID}") < slot.PowerUpLimit;

    /// What is gone soonest stands first.
    public static SalonShopData[] GetSalonShopItems() => [.. SalonShopTemplate.All.Where(food => food.IsOnSaleAt(Clock.Now)).OrderBy(food => food.EndTime)];

    /// What she has kept from a menu of another day.
    public static SalonShopData[] GetLeftovers() =>
        [.. SalonShopTemplate.All.Where(food => !food.IsOnSaleAt(Clock.Now) && ItemManager.Instance.GetItemNum(food.TemplateID) > 0)];

    /// What a tap at home eats: holiday foods first, whether or not they are still sold.
    public ItemBase? NextFood => ItemManager.Instance.GetItems(ItemType.Food)
        .Where(item => item.Num > 0 && SalonShopTemplate.GetData(item.TemplateID) != null)
        .OrderByDescending(item => SalonShopTemplate.Row(item.TemplateID).IsHoliday).FirstOrDefault();

    public async Task SendUseSalonShopFood(ItemBase food)
    {
        if (Slot is not { } slot) return;
        await Server.Salon.usefood(slot.ID, food.Guid, num: 1);
        MessageBox.ShowRoll(Texts.UI_Maincity.EatSalonFood(SalonShopTemplate.Row(food.TemplateID).PowerUp), "teacup");
    }
}
