/*
 * Lists the head frames and lets the player select one, wear it or get it. Selecting changes only
 * this window, until Use sends the choice to the server through PersonalHeadFrameManager. GetIt
 * finds out where a frame comes from; a frame on sale goes through OfferToBuy, and Buy runs once
 * she agrees.
 */
namespace Hemline;

public partial class UI_PersonalInfo_HeadFrame
{
    ItemTemplateData[] frames = [];
    /// <summary>
    /// Starts at the frame she wears, so Row needs no selection first.
    /// </summary>
    int selected = Player.Me.CurHeadframe;

    static PersonalHeadFrameManager Manager => PersonalHeadFrameManager.Instance;
    ItemTemplateData Row => ItemTemplate.Row(selected);
    bool CanUse => PersonalHeadFrameManager.CanUse(selected);
    /// <summary>
    /// CanUse has to be asked first, as the indexer throws for a frame she doesn't have. 0 means
    /// either no end or not usable.
    /// </summary>
    ulong EndTime => CanUse ? Player.Me.SelfHeadFrameInfo[selected].time : 0;

    protected override bool ComesBack => true;

    protected override void OnOpening()
    {
        // Whoever comes back from where a frame is to be had finds her profile behind it, as before.
        if (!UIManager.IsOpen(nameof(UI_PersonalInfo))) UI_PersonalInfo.Open();
        Manager.SetFirstGetIntoHeadFrame();
        Load();
    }

    /// Hers come first.
    void Load() => frames = [.. ItemTemplate.GetDatas(ItemType.HeadFrame).OrderByDescending(frame => PersonalHeadFrameManager.CanUse(frame.TemplateID))];

    public void Select(ItemTemplateData frame)
    {
        selected = frame.TemplateID;
        // Only a new frame costs a call to the server; its answer replaces the entry and with it
        // the mark.
        if (IsNew(frame)) Manager.SetRedPoint(selected);
    }

    public bool IsSelected(ItemTemplateData frame) => frame.TemplateID == selected;
    public static bool IsNew(ItemTemplateData frame) => Player.Me.SelfHeadFrameInfo.GetValueOrDefault(frame.TemplateID)?.isnew == 1;

    /// What she has, and what she could buy.
    public static bool IsBright(ItemTemplateData frame) => PersonalHeadFrameManager.CanUse(frame.TemplateID) || WareOf(frame.TemplateID) != null;

    static HeadFrameWareData? WareOf(int frame) => HeadFrameShopItemTemplate.All.FirstOrDefault(ware => ware.TemplateID == frame);

    async void Use() => await Call(Manager.SetSelfHeadFrame(selected));

    /// Some are sold, and others are earned where such things happen.
    void GetIt()
    {
        // The order matters: a frame that is on sale is offered for sale, even if an honour or a
        // season has it too.
        if (WareOf(selected) is { } ware) OfferToBuy(ware);
        else if (HonourTemplate.GetData(selected) is { } honour) MissionGoal.Go(honour.Type);
        else if (BattlePassManager.SeasonWith(selected) is { } season) ActivityManager.Enter(season);
        else MessageBox.ShowRoll(Texts.UI_PersonalInfo_HeadFrame.NoGotoOther);
    }

    void OfferToBuy(HeadFrameWareData ware) => UI_DiamondBuyHint.Open("", ware.Price, () => Buy(ware), ware.TemplateID, cost: ware.CostID);

    async void Buy(HeadFrameWareData ware)
    {
        // Asked again here because the shop may have closed while the offer lay open.
        if (RandomShopBaseTemplate.GetEnableShopData(RandomShopBaseTemplate.HeadFrames, (ulong)Clock.Now) is not { } shop)
        {
            MessageBox.ShowRoll(Texts.UI_PersonalInfo_HeadFrame.ActivityFinish);
            return;
        }
        await Call(Server.Shop.buyrandom(shop.ID, ware.ID, shopstatus: null));
        // The list is sorted only by Load, so a frame that has become usable moves forward only
        // now.
        Load();
        selected = ware.TemplateID;
        Gifts.Show([new(ware.TemplateID, 1)]);
    }
}
