/*
 * Lets the player dress a model for one step of the dance and sends the outfit to the server.
 * OnOpening hands the heroine to the fitting room, then builds the model, judges it and opens the
 * wardrobe on it. Every change of clothes leads back to Judge, which renews share. Dance sends
 * what is worn through Dancing.Finish and passes the end to the result window.
 */
namespace Hemline;

public partial class UI_DanceChangeEquip
{
    const string LastOutfit = "DanceModeChangeEquipTopicEquipHistory";

    readonly Character heroine = Player.Me.CurrentShowCharacter;
    CharacterModel model = null!;
    float share;

    /// Her own hair and underwear come by themselves.
    EquipItem[] Worn => [.. model.GetAllEquips().Where(equip => equip is { Guid: > 0, IsDefaultEquip: false })];
    /// <summary>
    /// The model is made under this text and Unfinished is ended under it, so both uses must keep
    /// the same wording.
    /// </summary>
    string Purpose => $"dance {step.ID} {heroine.Id}";
    GetDanceModeHighScore? Best => DanceManager.Instance.BestOf(step.ID);

    protected override void RegisterEvents()
    {
        Listen(DressingEvents.Equip_Changed_Event, Judge);
        Listen(DressingEvents.EquipFormerlyHistory_BtnClick, () =>
            UI_EquipList.PutOn(EquipItemManager.Instance.GetLastEquips($"{LastOutfit}{step.ID}"), Texts.UI_MyShop_Offline_ChangeEquip.NoLastEquips));
        // Without a best outfit PutOn gets null together with the words that say so.
        Listen(DressingEvents.EquipHighScore_BtnClick, () =>
            UI_EquipList.PutOn(Best is { equips.Length: > 0 } best ? EquipItemManager.Instance.GetItemsFromEquipHistory(best.equips) : null, Texts.UI_MyShop_Offline_ChangeEquip.NoHighScoreEquips));
    }

    protected override void OnOpening()
    {
        (FittingRoomManager.Instance.CurrentCharacter, FittingRoomManager.Instance.DressSceneType) = (heroine, DressScene.Fight);
        model = Own(new CharacterModel(heroine, heroine.InitEquips, dressedFor: Purpose));
        Judge();
        UI_EquipList.Open(heroine, model, [.. EquipItemManager.Instance.GetItems()], heroine.DefaultEquips, showShop: false, topic: step);
    }

    protected override void OnClose() => FittingRoomManager.Instance.ClearHistoryEquips();

    void Judge()
    {
        // With a WinScore of 600, a score of 450 gives 0.75 and 900 is cut to 1. Max keeps a
        // WinScore of 0 from being divided by.
        share = Math.Min(1, (float)step.ScoreOf(Worn) / Math.Max(1, step.WinScore));
        if (share >= 1) AudioManager.Instance.PlaySound("sound/effects/twinkle");
    }

    void ShowHint() => MessageBox.Show(Texts.UI_DanceChangeEquip.Hint, Localization.GetText(step.HintIndex));

    void OpenSuits()
    {
        if (Best is { equips.Length: > 0 }) UI_DressSuitOrHistory.Open(UI_EquipList.SearchParam);
        else UI_EquipSuitList.Open(UI_EquipList.SearchParam);
    }

    async void Dance()
    {
        if (!model.IsDressValid())
        {
            MessageBox.ShowDressNotValid();
            return;
        }
        // Worn is worked out anew at each reading, so it is read once: what is saved, sent and
        // shown on the floor is then the same outfit.
        var outfit = Worn;
        EquipItemManager.Instance.SaveLastEquips($"{LastOutfit}{step.ID}", outfit);
        UI_EquipList.SendMessageShowMaskEvent.Fire();
        try
        {
            var end = await Call(dance.Finish(step, string.Join(',', outfit.Select(equip => equip.Guid))));
            Unfinished.Instance.End(Purpose);
            // She is on the floor with the next frame, and can't stand here as well while this room is cleared away.
            controls.Heroine.Opacity = 0;
            // Every end but the one that leads to LoseNextStory counts as won.
            UI_DanceChangeEquipResult.Open(dance, end, end.StoryID != step.LoseNextStory, outfit);
        }
        finally
        {
            // The mask goes away even when Finish throws, or the room would stay covered.
            UI_EquipList.CloseMaskEvent.Fire();
        }
    }
}
