/*
 * Runs the window of the exchange shop given by scenetype. Opening builds a Counter for it and may
 * turn to a wanted kind; the room view then enters, fetching the item asked for or the one held
 * last. A finished purchase comes back as an event.
 */
namespace Hemline;

public partial class UI_ExChangeShop
{
    Counter counter = null!;
    CharacterModel model = null!;

    bool IsSoldOut => counter.Chosen!.IsSoldOut;

    protected override string? WhyOver => ExchangeDoor.WhyOver(scenetype);

    protected override void RegisterEvents()
    {
        Listen(DressingEvents.Dress_Search_Event, controls.Room.Search);
        Listen(UI_ExChangeBuy.BuySuccessEvent, Refresh);
        Listen(SyncManager.On(SyncFlag.DailyReset), controls.Room.Restock);
    }

    protected override void OnOpening()
    {
        counter = new(ExChangeBaseTemplate.Row(scenetype));
        UI_Scene.Change_Scene_Background_Event.Fire(counter.Shop.BackgroundImgPath);
        model = Own(new CharacterModel(Player.Me.CurrentShowCharacter, canBeDressed: true));
        if (ShopType is { } kind) counter.Turn(kind);
    }

    protected override void OnOpen()
    {
        // Enter is true only if the item asked for is sold here. A count of 0, as from a way
        // without a target, becomes 1.
        if (controls.Room.Enter(templateID, held)) Buy(Math.Max(1, targetCount));
        templateID = 0;
    }

    protected override void OnClose() => held = controls.Room.Held;

    void Buy(int num)
    {
        if (IsSoldOut) MessageBox.ShowRoll(Texts.UI_ExChangeShop.CannotBuyTipsText);
        else UI_ExChangeBuy.Open(counter.Chosen!, num);
    }

    /// What she has bought moves behind what she hasn't got yet.
    void Refresh()
    {
        checkTarget = controls.Room.Bought(checkTarget);
        // Sort only reorders the wares, so the one just bought stays chosen.
        counter.Sort();
    }
}
