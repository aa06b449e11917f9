/*
 * Has the player dress her current heroine and save the outfit as a step of the first morning.
 * Opening makes her the fitting room's character and hands one model to the wardrobe list; saving
 * checks that same model, sends the outfit, and marks the step as finished only when the call has
 * succeeded.
 */
namespace Hemline;

public partial class UI_GuideChangeEquip
{
    const int FirstLesson = 69;

    readonly Character heroine = Player.Me.CurrentShowCharacter;
    CharacterModel model = null!;
    bool isSaving;

    protected override void OnOpening()
    {
        (FittingRoomManager.Instance.CurrentCharacter, heroine.CurrentEquipSolution) = (heroine, heroine.EquipSolution1);
        model = Own(new CharacterModel(heroine, canBeDressed: true));
        UI_EquipList.Open(heroine, model, [.. EquipItemManager.Instance.GetItems()], heroine.DefaultEquips, showShop: false, showSearch: false, topic: StageTemplate.Row(FirstMorning.Contest));
    }

    /// Whoever comes back from a lost contest knows what to do.
    protected override void OnOpen()
    {
        if (!GuideManager.Instance.CheckGuideComplete(FirstMorning.Dressed)) GuideManager.Show(FirstLesson);
    }

    protected override void OnClose() => FittingRoomManager.Instance.ClearHistoryEquips();

    async void Save()
    {
        if (isSaving) return;
        if (!model.IsDressValid())
        {
            MessageBox.ShowDressNotValid();
            return;
        }
        // Stays set after a success, so a second press can't finish the step twice. Only a refusal
        // clears it for another try.
        isSaving = true;
        try
        {
            await Call(FittingRoomManager.Instance.SaveOutfit(heroine));
        }
        catch (Refused)
        {
            isSaving = false;
            return;
        }
        AudioManager.Instance.PlaySound("sound/effects/save_outfit");
        StatisticsManager.Instance.GuideGachaEvent();
        GuideManager.Instance.FinishStep(FirstMorning.Dressed);
    }
}
