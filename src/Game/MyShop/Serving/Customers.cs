namespace Hemline;

static class Customers
{
    extension(MyShopCustomer customer)
    {
        /// Whether a piece has something of what she means, whatever she has said.
        public bool LongsFor(EquipItem piece) =>
            Array.Exists(customer.TemplateData.Attributes, wish => wish.Value.Value > 0 && piece.Template.MainAttributes.Contains(wish.Key));
    }

    extension(RareCustomerData rare)
    {
        public LevelGift[] LevelGifts =>
            [.. rare.RewardList.Select(gift => new LevelGift(gift.Reward.Reward!, gift.Reward.Level, gift.IsGot, rare.IsUnlocked && rare.Level >= gift.Reward.Level))];
    }
}
