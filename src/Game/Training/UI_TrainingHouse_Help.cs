/*
 * Shows which friends lend something for the pieces asked for. Borrowing or giving up closes the
 * window, while knocking again spends a Help, or offers more of them when none is left.
 */
namespace Hemline;

public partial class UI_TrainingHouse_Help
{
    static TrainingHouseManager Tower => TrainingHouseManager.Instance;
    static int Thimbles => ItemManager.Instance.GetItemNum(TrainingHouseItem.Help);
    static string Refresh => Thimbles > 0 ? Texts.UI_TrainingHouse.RefreshBtn : Texts.UI_TrainingHouse.BuyItemBtn;
    /// <summary>
    /// A list of the window's own goes before the tower's cache; with neither there is nobody.
    /// </summary>
    TrainingHouseFriendItemList[] Friends => friends ?? Tower.CacheData?.Friends ?? [];

    protected override string? WhyOver => Tower.WhyOver;

    internal async void Borrow(string openID, int piece)
    {
        await Call(Tower.SendWearRightEquip(stageID, piece, openID));
        Close();
    }

    async void KnockAgain()
    {
        if (TrainingHouseUtility.SelectItemUse(TrainingHouseItem.Help) is { } item)
        {
            // The number left tells how it went: 3 before and 3 after means that nothing was spent
            // and nobody else came.
            var before = Thimbles;
            await Call(Tower.SendUseItem(stageID, item));
            if (Thimbles == before) MessageBox.ShowRoll(Texts.UI_TrainingHouse.NobodyElse);
        }
        else await Call(TrainingHouseUtility.Buy(TrainingHouseItem.Help));
    }

    /// If the line is down, they still offer it the next time.
    async void GiveUp()
    {
        if (!await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_TrainingHouse.GiveUpUseHelpItem))) return;
        try
        {
            await Call(Tower.ClearHelp(stageID));
        }
        catch (Refused)
        {
        }
        Close();
    }
}

public partial class UI_TrainingHouse_Help_HelpList_Item
{
    string Head => Contestants.HeadOf(friend.openid, friend.hashkey);
    /// <summary>
    /// Gives 0 past the last piece.
    /// </summary>
    int Piece(int number) => window.equipIDs.ElementAtOrDefault(number);
}
