/*
 * The dressing room before an arena fight. OnOpening puts the heroine into her second outfit
 * solution, tells the fitting room whom it dresses and opens the list of clothes; OnClose puts her
 * back into the first. StartFight checks and saves what she wears, has the arena manager send it
 * to the server, and opens the fight with the answer.
 */
namespace Hemline;

public partial class UI_PVP_ChangeEquip
{
    readonly Character heroine = Player.Me.CurrentShowCharacter;
    CharacterModel model = null!;
    PVPEnemyInfo enemy = null!;
    bool isFighting;

    static PVPManager Arena => PVPManager.Instance;
    PVPTopicData Topic => enemy.Topic;
    EquipItem[] Best => PVPManager.FittingFor(heroine, enemy.BestOutfit);
    /// <summary>
    /// One key for topic and heroine, such as "arena 12 3". The model is opened with it and
    /// Unfinished is ended with it, so both have to use the same text.
    /// </summary>
    string Purpose => $"arena {Topic.ID} {heroine.Id}";

    protected override void RegisterEvents()
    {
        Listen(DressingEvents.EquipFormerlyHistory_BtnClick, () => UI_EquipList.PutOn(Arena.GetTopicLastEquips(), Texts.UI_StageChangeEquip.NoLastEquips));
        // An empty outfit is turned into null, which is also what the other button passes on when
        // there is no earlier outfit.
        Listen(DressingEvents.EquipHighScore_BtnClick, () => UI_EquipList.PutOn(Best.Length > 0 ? Best : null, Texts.UI_PVP_ChangeEquip.NoHighScoreEquips));
    }

    protected override void OnOpening()
    {
        enemy = Arena.EnemyInfo!;
        // The second solution is chosen before the model and the list are made for her.
        heroine.CurrentEquipSolution = heroine.EquipSolution2;
        (FittingRoomManager.Instance.CurrentCharacter, FittingRoomManager.Instance.DressSceneType) = (heroine, DressScene.PVP);
        model = Own(new CharacterModel(heroine, [], dressedFor: Purpose));
        UI_EquipList.Open(heroine, model, [.. EquipItemManager.Instance.GetItems()], heroine.DefaultEquips);
    }

    protected override void OnClose()
    {
        FittingRoomManager.Instance.ClearHistoryEquips();
        heroine.CurrentEquipSolution = heroine.EquipSolution1;
    }

    /// Whoever leaves gives up this opponent, and is in the hall again. What she has put on for the topic waits for her.
    static void GoBack() => UIManager.Return(1);

    void OpenSuits()
    {
        // The window with a history is opened only if there is a best or a last outfit to show;
        // otherwise the plain list of suits will do.
        if (Best.Length > 0 || Arena.GetTopicLastEquips() != null) UI_DressSuitOrHistory.Open(UI_EquipList.SearchParam);
        else UI_EquipSuitList.Open(UI_EquipList.SearchParam);
    }

    /// Presses that come while the curtain falls are too late.
    async void StartFight()
    {
        if (isFighting) return;
        if (!model.IsDressValid())
        {
            MessageBox.ShowDressNotValid();
            return;
        }
        // Set only after the outfit has passed, so that she can change it and press again.
        isFighting = true;
        try
        {
            DressingEvents.Save_EquipSolution_Event.Fire(new(heroine.Id));
            // Kept before the fight, because Arena.Fight replaces Info with the new state, and the
            // next window compares the two ranks.
            var before = Arena.Info!;
            var result = await Call(Arena.Fight(heroine, [.. heroine.EquipSolution2.EquipItems]));
            // Reached only when the server has answered, so a refused fight leaves the unfinished
            // outfit as it was.
            Unfinished.Instance.End(Purpose);
            AudioManager.Instance.PlaySound("sound/effects/curtain_close");
            UI_PVP_Fight.Open(result, before, heroine, enemy);
        }
        catch (Refused)
        {
            // A refusal allows another try and is passed on. After a success the flag stays set.
            isFighting = false;
            throw;
        }
    }
}
