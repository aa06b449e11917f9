namespace Hemline;

/// Where the player asks for a draw: in the lobby, and once more from what came.
public static class GachaDesk
{
    const string Told = "GachaDesk.Whole";

    public static async void Ask(GachaData pool, bool isTen)
    {
        var price = pool.PriceOf(isTen);
        if (!IsOpen(pool) || !price.IsFree && !await WantsMore(pool)) return;
        if (price.IsFree) Draw();
        else if (price.TemplateID == ItemID.Ruby) UI_DiamondBuyHint.Open(Texts.UI_Gacha.TiShiText, price.Count, Draw, picture: pool.Picture);
        else UI_GachaConfirmPop.Open(pool, price, Draw);

        void Draw()
        {
            // It may have ended while she was asked, and the next one holds something else.
            if (!IsOpen(pool)) return;
            if (pool.IsChoice) GachaManager.Instance.Offer(pool, isTen ? 3 : 1);
            else GachaManager.Instance.Draw(pool, isTen, price.IsFree);
        }
    }

    /// Whoever has all that an opening is about is told once each time, before she pays for second copies.
    static async Task<bool> WantsMore(GachaData pool)
    {
        var told = $"{Told}{pool.Opening.ActivityID}.{pool.Opening.StartTime}";
        if (pool.RaresLeft > 0 || PlayerPrefsEX.GetBool(told, isGlobal: false)) return true;
        PlayerPrefsEX.SetBool(told, true, isGlobal: false);
        return await MessageBox.Ask(pool.Suit?.Name ?? pool.Name, Texts.UI_Gacha.Whole);
    }

    static bool IsOpen(GachaData pool)
    {
        if (!pool.IsOver && !pool.IsEmpty) return true;
        MessageBox.Info(Texts.Common.SystemPrompt, Localization.GetText($"ErrorCode.{(pool.IsOver ? ErrorCode.PoolClosed : ErrorCode.BoxIsEmpty)}"));
        return false;
    }
}
