/*
 * Shows a rare customer in the clothes of her next gift, with her level and what is missing until
 * the next one. Claiming a gift fetches her record again and moves on to the following gift.
 */
namespace Hemline;

public partial class UI_Myshop_RareCustomerReward
{
    LevelGift? gift;
    CharacterModel model = null!;

    string Level => rareCustomer.IsUnlocked ? Texts.UI_MyShop_CustomerList.Regular(rareCustomer.Level) : Texts.UI_Myshop_RareCustomerReward.NoUnlockHintText(rareCustomer.Data.UnlockLevel);

    string NextLevel =>
        !rareCustomer.IsUnlocked ? ""
        : rareCustomer.ExpToNextLevel > 0 ? Texts.UI_Myshop_RareCustomerReward.NextLevelText(rareCustomer.ExpToNextLevel)
        : Texts.UI_Myshop_RareCustomerReward.NoUnlockHintText2;

    protected override void OnOpening() => ShowNext();

    void ShowNext()
    {
        var gifts = rareCustomer.LevelGifts;
        // The first gift not yet taken, or the last when all are. With no gift, or one without
        // clothes, she wears her own.
        gift = Array.Find(gifts, gift => !gift.IsGot) ?? gifts.LastOrDefault();
        var customer = new MyShopCustomer(rareCustomer.Data);
        model?.End();
        model = Own(new CharacterModel(customer, gift?.Clothes ?? customer.OriginEquips));
    }

    async void Claim()
    {
        var items = await Call(MyShopManager.Instance.GetRareCustomerReward(rareCustomer.RewardDataNow!.Reward.ID));
        // The list of gifts is built with the record, so a new record is needed before ShowNext
        // can pass over the gift just taken.
        rareCustomer = MyShopManager.Instance.FindRare(rareCustomer.Data.RareCustomerId)!;
        ShowNext();
        if (items.Length > 0) UI_ItemGet.Open(items);
    }
}
