/*
 * Keeps an outfit under a name in one of the player's places, or empties such a place. OnOpening
 * and Choose set the place through Take; Save and Empty then go through CustomSuitManager, which
 * updates the same CustomSuitData that chosen points to.
 */
namespace Hemline;

public partial class UI_SaveCustomSuit
{
    public CustomSuitData chosen = null!;
    string name = "";

    /// An open place is better than a locked one, and an empty one better than one that would be lost.
    protected override void OnOpening()
    {
        var open = CustomSuitManager.Instance.GetAllCustomSuits().Where(suit => suit.IsUnlock).ToList();
        Take(open.Find(suit => suit.ID == id) ?? open.Find(suit => !suit.HasValue) ?? open[0]);
    }

    public void Choose(CustomSuitData suit)
    {
        if (!suit.IsUnlock) MessageBox.Info(Texts.UI_SaveCustomSuit.UnlockTipsTitle, suit.UnlockTips);
        else if (suit != chosen) Take(suit);
    }

    /// <summary>
    /// Name and place change together, so a name typed for one place isn't saved to another.
    /// </summary>
    void Take(CustomSuitData suit) => (chosen, name) = (suit, suit.Name);

    async void Save()
    {
        // Without a model the answer is null, not false, and saving goes on.
        if (FittingRoomManager.Instance.CurrentCharacterModel?.IsDressValid() == false) MessageBox.ShowDressNotValid();
        else if (Naming.IsAllowed(name.Trim(), worn: null) && (!chosen.HasValue || await MayReplace()))
        {
            await Call(CustomSuitManager.Instance.SaveCustomSuit(chosen.ID, name.Trim(), equips));
            Close();
        }
    }

    async void Empty()
    {
        if (!await Call(MessageBox.Ask(Texts.UI_SaveCustomSuit.DeleteTitle, Texts.UI_SaveCustomSuit.AskDelete(chosen.Name)))) return;
        await Call(CustomSuitManager.Instance.EmptyCustomSuit(chosen.ID));
        // The place is the same, but its Name has fallen back to the default, which has to be
        // taken over.
        Take(chosen);
    }

    Task<bool> MayReplace() => Call(MessageBox.Ask(Texts.UI_SaveCustomSuit.ReplaceTitle, Texts.UI_SaveCustomSuit.Replace(chosen.Name)));
}

public partial class UI_SaveCustomSuit_SuitList_Item
{
    bool IsChosen => suit == window.chosen;
    /// <summary>
    /// A kept outfit with neither a coat nor anything worn above has no icon, so it counts too.
    /// </summary>
    bool IsBare => suit.IsUnlock && suit.Icon == "";
}
