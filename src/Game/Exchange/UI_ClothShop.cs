/*
 * Runs the draper's window around one Counter, which holds the wares and the choice, while the
 * room view acts on it. Searches, purchases and the daily reset reach the room as events.
 */
namespace Hemline;

public partial class UI_ClothShop
{
    readonly Counter counter = new(ExChangeBaseTemplate.Row(ExChangeShopInfo.Draper));
    CharacterModel model = null!;

    public ShopRoom Room => controls.Room;

    protected override void RegisterEvents()
    {
        Listen(DressingEvents.Dress_Search_Event, Room.Search);
        Listen(UI_ClothShopBuy.BuyEndRefreshList, Refresh);
        Listen(SyncManager.On(SyncFlag.DailyReset), Room.Restock);
    }

    protected override void OnOpening() => model = Own(new CharacterModel(Player.Me.CurrentShowCharacter, canBeDressed: true));

    /// On her first visit the guide presses the button.
    protected override void OnOpen()
    {
        if (Room.Enter(templateID, held) && GuideManager.Instance.CheckGuideComplete(0, 1)) Buy(targetCount);
        // Used up here, so a later opening without a new item goes back to held, which OnClose
        // keeps.
        templateID = 0;
    }

    protected override void OnClose() => held = Room.Held;

    void Buy(int num) => UI_ClothShopBuy.Open(counter.Chosen!, num);

    /// What she has bought stays where it hangs.
    void Refresh() => checkTarget = Room.Bought(checkTarget);
}
