/*
 * Lets the player turn through a sale's suits and buy one. OnOpening sorts the wares and looks for
 * suitID among them; place then says which is shown, and suit, price and texts follow from it.
 * Touching another ware turns to it, touching the shown one opens its details. Ask either says why
 * she can't buy or hands Buy to a window that asks her first.
 */
namespace Hemline;

public partial class UI_ActivitySelectSuitExChange
{
    /// Whoever owns a whole suit looks for it last.
    const int Whole = 100;

    ActivityShopTemplateData[] wares = [];
    int place, bought;

    static ActivitySelectSuitManager Manager => ActivitySelectSuitManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    ActivityShopTemplateData Ware => wares[place];
    SuitData Suit => SuitOf(Ware);
    bool HasHadHers => Manager.LeftOf(Activity) == 0;
    bool CanBuy => !HasHadHers && !Suit.IsAllCollected;
    string Price => Ware.Price.ToString("N0");
    string Left => Texts.UI_ActivitySelectSuitExChange.Left(Manager.LeftOf(Activity), ActivitySelectSuitManager.LimitOf(Activity));
    string Says => HasHadHers ? Texts.UI_ActivitySelectSuit.OverBuyLimit : Suit.IsAllCollected ? Texts.UI_ActivitySelectSuitExChange.HasAll : Texts.UI_ActivitySelectSuitExChange.Bubble;

    public static SuitData SuitOf(ActivityShopTemplateData ware) => SuitTemplate.Row(ware.GoodsID);

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    protected override void OnOpening()
    {
        // Suits of which she has fewest pieces come first: 3 before 7, and a complete one, counted
        // as 100, behind both.
        wares = [.. ActivitySelectSuitManager.WaresOf(Activity).OrderBy(ware => Standing(SuitOf(ware)))];
        // A suit that isn't for sale gives -1, which becomes the first ware.
        place = Math.Max(0, Array.FindIndex(wares, ware => ware.GoodsID == suitID));
        // Remember reads the ware at place, which would throw if there were none.
        if (wares.Length > 0) Remember();
    }

    static int Standing(SuitData suit) => CollectionManager.Instance.GetSuitStatus(suit) == CollectionStatus.Complete ? Whole : suit.CollectedEquipCount;

    /// The order may be another one when she comes back.
    void Remember() => suitID = Suit.ID;

    void TurnTo(int ware)
    {
        place = ware;
        Remember();
    }

    public void Touch(ActivityShopTemplateData ware)
    {
        if (ware != Ware) TurnTo(Array.IndexOf(wares, ware));
        else ShowInfo();
    }

    void ShowInfo() => UI_SuitDetailInfo.Open(id: Suit.ID);

    void Ask()
    {
        // Kept for the callback, so that what she agrees to buy is the ware she was asked about,
        // even if place has changed.
        var ware = Ware;
        if (!CanBuy) MessageBox.ShowRoll(Says);
        else UI_DiamondBuyHint.Open(Texts.UI_ActivitySelectSuit.BuyTokenMoneyContentText(Suit.Name, Suit.EquipCount), ware.Price, () => Buy(ware), picture: Suit.CollectionImage, cost: ware.Cost);
    }

    async void Buy(ActivityShopTemplateData ware)
    {
        var pieces = await Call(Manager.Buy(Activity, ware));
        bought++;
        Gifts.Show(pieces);
        // The look for completed suits waits until the list of pieces has been closed.
        await Call(UIManager.Closed(nameof(UI_GiftItemShow)));
        UI_ShowGetSuit.CheckAndOpen();
    }
}
