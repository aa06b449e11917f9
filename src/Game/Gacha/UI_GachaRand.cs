/*
 * Lists what a pool can give and how likely each prize is. OnOpening fetches the odds, and a
 * refusal closes the window. Pools that aren't plain are grouped by stars and start on the finest
 * tab; with no groups the whole list is shown, and Select narrows it to one tab.
 */
namespace Hemline;

public sealed record Odds(int Item, float Percent)
{
    /// What has no stars of its own stands with the plainest.
    public int Stars => Math.Max(1, Items.RowOf(Item)?.Quality ?? 0);
}

public sealed record OddsGroup(int Stars, float Odds);

public partial class UI_GachaRand
{
    Odds[] all = [], shown = [];
    bool isEmpty;
    OddsGroup[] groups = [];

    const float TabsWidth = 808, TabsGap = 12;

    /// The tab that is on.
    public int Stars { get; private set; }

    GachaData? Pool => GachaManager.Instance.GetGachaData(GachaID);
    /// <summary>
    /// One gap is added before dividing because the last tab has none after it: 4 tabs give 820 / 4
    /// - 12 = 193.
    /// </summary>
    public float TabWidth => (TabsWidth + TabsGap) / groups.Length - TabsGap;

    /// A box shows all that is in it at once.
    bool IsPlain => Pool?.Row.GachaType is GachaType.BoxGacha or GachaType.GetMoneyGacha or GachaType.OptionalGacha or GachaType.GachaStage;

    bool HasFineLast => Pool is { Opening.LuckPool: not "" };

    protected override async void OnOpening()
    {
        try
        {
            var reply = await Call(Server.Gacha.getodds(GachaID));
            all = [.. reply.odds.Select(odds => new Odds(odds.Key, odds.Value))];
        }
        catch (Refused)
        {
            Close();
            return;
        }
        isEmpty = all.Length == 0;
        // Groups run from most stars to fewest, each with the summed percent of its prizes.
        if (!IsPlain) groups = [.. all.GroupBy(prize => prize.Stars).OrderByDescending(group => group.Key).Select(group => new OddsGroup(group.Key, group.Sum(prize => prize.Percent)))];
        if (groups is [var best, ..]) Select(best.Stars);
        else shown = all;
    }

    public void Select(int wanted)
    {
        Stars = wanted;
        shown = [.. all.Where(prize => prize.Stars == wanted)];
        controls.ItemsList.Position = 0;
    }

    public bool IsFeatured(int item) => Pool?.Opening.ShowEquips.Contains(item) == true;
    public bool IsOwned(int item) => ItemManager.Instance.GetItemNum(item) > 0 || Pool?.Server.obtained?.Contains(item) == true;
}
