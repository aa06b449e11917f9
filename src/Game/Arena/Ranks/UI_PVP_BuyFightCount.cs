/*
 * Sells extra arena fights, fetching the arena's state first if it is missing, and closes itself
 * once the season allows no more purchases.
 */
namespace Hemline;

public partial class UI_PVP_BuyFightCount
{
    static PVPManager Arena => PVPManager.Instance;
    static int Bought => Arena.Info?.buynum ?? 0;
    static int Most => Arena.Season?.BuyChance ?? 0;

    protected override async void OnOpen()
    {
        if (Arena.Info == null) await Call(Arena.GetPVPInfo());
        CloseIfNoneIsLeft();
    }

    async void Buy()
    {
        await Call(Arena.BuyFightCount());
        CloseIfNoneIsLeft();
    }

    void CloseIfNoneIsLeft()
    {
        // Without a season Most is 0, so the window closes at once.
        if (Bought >= Most) Close();
    }
}
