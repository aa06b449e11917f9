/*
 * Shows the shop's rare customers and lets the player pick one as VIP. Choose starts from the
 * present VIP, Touch then changes only the local choice, and Keep sends it to the server.
 */
namespace Hemline;

public partial class UI_RareCustomerList
{
    RareCustomerData[] regulars = [];
    internal bool isChoosing;

    /// 0 is nobody.
    internal int chosen;

    static MyShopManager Shop => MyShopManager.Instance;

    protected override string? WhyOver => Shop.WhyOver;

    protected override void RegisterEvents() => Listen(MyShopManager.UpdateShopInfoEvent, Fill);
    protected override void OnOpening() => Fill();

    void Fill() => regulars = Shop.RareCustomerList;

    void Choose()
    {
        if (regulars.Count(rare => rare.IsUnlocked) < 2)
        {
            MessageBox.ShowRoll(Texts.UI_RareCustomerList.OneRareHintText);
            return;
        }
        (isChoosing, chosen) = (true, Shop.VipCustomerid);
    }

    internal void Touch(RareCustomerData rare)
    {
        // A second touch takes the choice back: with 7 chosen, touching 7 gives 0 and touching 9
        // gives 9.
        if (!rare.IsUnlocked) MessageBox.ShowRoll(rare.WhyLocked, "lock");
        else if (isChoosing) chosen = chosen == rare.Data.RareCustomerId ? 0 : rare.Data.RareCustomerId;
        else UI_Myshop_RareCustomerReward.Open(rare);
    }

    async void Keep()
    {
        await Call(Shop.SetVipCustomer(chosen));
        // An exception from the call skips this, so choosing goes on with the same choice.
        isChoosing = false;
    }
}
