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
        // The parcel comes later this morning.
        var clothes = EquipItemManager.Instance.GetItems().Where(equip => NewcomerTemplate.GetData(equip.TemplateID) is not { Gift: > 0 });
        UI_EquipList.Open(heroine, model, [.. clothes], heroine.DefaultEquips, showShop: false, showSearch: false);
    }

    protected override void OnOpen() => GuideManager.Show(FirstLesson);

    protected override void OnClose() => FittingRoomManager.Instance.ClearHistoryEquips();

    async void Save()
    {
        if (isSaving) return;
        if (!model.IsDressValid())
        {
            MessageBox.ShowDressNotValid();
            return;
        }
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
        GuideManager.Instance.FinishStep(3);
    }
}
