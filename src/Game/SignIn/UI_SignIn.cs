/*
 * Shows the current page of the daily calendar beside a model that wears the page's suit. Pressing
 * a day signs it, offers to make up for it at a price, or shows the gift. Both ways of signing run
 * through Sign, which then brings model, list and sought target up to date from SignManager.
 */
namespace Hemline;

public partial class UI_SignIn
{
    CharacterModel model = null!;
    int shownSuit;

    static SignManager Manager => SignManager.Instance;
    static SignInWordsTemplateData Words => SignInWordsTemplate.Row(Manager.DayNumber);

    protected override void OnOpening()
    {
        UIManager.Close(nameof(UI_Menu));
        Dress();
        ShowNext();
    }

    /// She wears what this page brings together.
    void Dress()
    {
        // The model is built anew only when the page brings another suit.
        if (shownSuit == Manager.Page.SuitId) return;
        shownSuit = Manager.Page.SuitId;
        // There is no model yet the first time, whatever its declaration promises.
        model?.End();
        model = Own(new CharacterModel(CharacterManager.CreateCharacter(Player.Me.CurrentShowCharacter.Id, SuitTemplate.Row(shownSuit).EquipTemplateIDs)));
    }

    /// <summary>
    /// When all days are signed FindIndex gives -1, and the list goes to its beginning.
    /// </summary>
    void ShowNext() => controls.SignList.ScrollTo(Math.Max(0, Array.FindIndex(Manager.Days, day => !day.IsSigned)), Sight.Middle);

    async void Take() => await Call(Sign(Manager.SignIn));

    public void Press(SignItem day)
    {
        if (day.CanSign) Take();
        else if (day.CanReSign) AskToReSign(day.Item);
        else Gifts.LookInto(day.Item.TemplateID);
    }

    void AskToReSign(TemplateIDCount gift)
    {
        var record = Manager.Record;
        UI_DiamondBuyHint.Open(
            Texts.DailySignInItem.ResignMessageBoxContent1(record.cost), record.cost, async () => await Call(Sign(Manager.ReSignIn)),
            gift.TemplateID, gift.Count, countText: Texts.DailySignInItem.ResignMessageBoxContent2(record.daymax - record.useruby));
    }

    async Task Sign(Func<Task> how)
    {
        // What follows reads the manager's page and days, so it has to wait for the answer.
        await Call(how());
        Dress();
        ShowNext();
        if (checkTarget?.TellIfReached() == true) checkTarget = null;
    }
}
