namespace Hemline;

public static class TrainingHouseUtility
{
    /// Hair, dress, top, everything else, and shoes last. Each type keeps its order.
    public static int[] SortTrainingHouseEquip(IEnumerable<int> equips) => [.. equips.OrderBy(equip => EquipItemManager.GetEquipType(equip) switch
    {
        EquipType.TouFa => 0,
        EquipType.LianYiQun => 1,
        EquipType.ShangZhuang => 2,
        EquipType.XieZi => 4,
        _ => 3,
    })];

    /// Of several copies, the one that would run out first.
    public static ItemBase? SelectItemUse(int templateID) => ItemManager.Instance.GetFirstToEnd(templateID);

    /// In one unit; a started minute counts as a whole one.
    public static string ItemTimeFormat(ulong leftTime) => ((leftTime + 59) / 60) switch
    {
        >= 1440 and var minutes => Texts.UI_TrainingHouse.DayTip(minutes / 1440),
        >= 60 and var minutes => Texts.UI_TrainingHouse.HourTip(minutes / 60),
        var minutes => Texts.UI_TrainingHouse.MiniuteTip(minutes),
    };

    /// She has too few keys for that door.
    public static async void OpenBuyTicketConfirmPanel(TrainingHouseStageTemplateData stage)
    {
        var tower = TrainingHouseManager.Instance;
        if (tower.RemainBuyCount < 1) MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_TrainingHouse.LimitChallenge);
        else if (await MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_TrainingHouse.TicketNotEnoughTip))
            UI_TrainingHouse_BuyConfirm.Open(stage.StageID, stage.CompleteCost - tower.RemainCount);
    }

    /// Which offer of the shop brings one more of it, or 0.
    static int ItemID2GiftID(int item) => item switch
    {
        TrainingHouseItem.QuickTicket => ParameterPoolTemplate.Get<int>("traininghouse_quickticketgiftid"),
        >= TrainingHouseItem.WearNone and <= TrainingHouseItem.FadeMask => OfferOf("traininghouse_clothesitemgiftid", item - TrainingHouseItem.WearNone),
        >= TrainingHouseItem.AddMoves and <= TrainingHouseItem.BoomSingle => OfferOf("traininghouse_matchitemgiftid", item - TrainingHouseItem.AddMoves),
        _ => 0,
    };

    static int OfferOf(string list, int place) => ParameterPoolTemplate.Get<int[]>(list).ElementAtOrDefault(place);

    /// She has run out of something that helps: more of it, if she likes.
    public static async Task Buy(int templateID)
    {
        var packs = await ShopManager.Instance.SendGetGiftList(ShopType.Hot);
        if (packs.FirstOrDefault(pack => pack.giftid == ItemID2GiftID(templateID)) is { } pack) UI_ShopBuyConfirm.Open(pack, num => Buy(pack, num));
    }

    /// It would help nobody any more.
    static void Buy(Shop_GiftInfo pack, int num)
    {
        if (TrainingHouseManager.Instance.WhyOver == null) ShopManager.Instance.SendPurchase(pack, num);
    }
}
