/*
 * Dresses the heroine for a stage and forecasts how she would do against its rival. OnOpening puts
 * on the last outfit and takes a first score, and Judge renews it whenever her clothes change.
 * StartFight checks what can be checked here, has the outfit saved, reports it to the server and
 * opens the contest with the runcode it gets back. EquipSolution2 is in use while the window is
 * open.
 */
namespace Hemline;

public partial class UI_StageChangeEquip
{
    const double TrendSeconds = 1.5;

    readonly Character heroine = Player.Me.CurrentShowCharacter;
    Stage stage = null!;
    CharacterModel model = null!;
    decimal score, rivalScore;

    /// Above 0 while the forecast rises, below while it falls.
    int trend;
    bool IsFalling => trend < 0;
    /// <summary>
    /// The first tells ShowTrend which change is the latest; the second counts rises into a better
    /// grade.
    /// </summary>
    int changes, gradesReached;

    /// Her own hair and underwear come by themselves. They don't count in a contest.
    IEnumerable<EquipItem> Worn => model.GetAllEquips().Where(equip => !equip.IsDefaultEquip);

    string Purpose => $"stage {stageID} {heroine.Id}";
    /// <summary>
    /// Whole points decide, and a tie counts as ahead: 1200.2 against 1200.9 is 1200 against 1200.
    /// </summary>
    bool IsAhead => Math.Floor(score) >= Math.Floor(rivalScore);
    /// <summary>
    /// Empty while she is behind, whatever her score. The highest threshold is tried first, or SS
    /// would never be reached.
    /// </summary>
    string Grade => !IsAhead ? "" : score >= stage.Score_SS ? "SS" : score >= stage.Score_S ? "S" : "A";

    protected override void RegisterEvents()
    {
        Listen(DressingEvents.Equip_Changed_Event, Judge);
        Listen(DressingEvents.EquipFormerlyHistory_BtnClick, PutOnLastOutfit);
        Listen(DressingEvents.EquipHighScore_BtnClick, PutOnBestOutfit);
        Listen(UI_StageTips.UpdateStageTipsCacheEvent, tab => Toggle = tab);
    }

    protected override void OnOpening()
    {
        stage = new(stageID);
        // Fetched once, and before IsAhead is asked below, which would otherwise compare with 0.
        rivalScore = stage.GetNpcScore();
        heroine.CurrentEquipSolution = heroine.EquipSolution2;
        (FittingRoomManager.Instance.CurrentCharacter, FittingRoomManager.Instance.DressSceneType) = (heroine, DressScene.Fight);

        // Whoever has lost goes on from there, also on another day.
        var last = equips != null ? EquipItemManager.Instance.GetItemsFromEquipHistory(equips) : stage.IsCompleted ? null : EquipItemManager.Instance.GetStageLastEquipItems(stageID);
        model = Own(new CharacterModel(heroine, last ?? [], dressedFor: Purpose));
        // Sets the starting point, so that the first change of clothes is measured against what
        // she came in.
        score = stage.StageInfo.Judge(Worn).GetTotalScore();
        // And she finds what was named to her.
        EquipItem[] advised = last != null && !IsAhead ? stage.Missing(heroine, [.. Worn]) : [];
        UI_EquipList.Open(heroine, model, [.. EquipItemManager.Instance.GetItems()], heroine.DefaultEquips, topic: stage.StageInfo, advised: advised);
    }

    protected override void OnOpen()
    {
        // 0 means that no page of the tips is remembered, so they stay shut.
        if (Toggle > 0) UI_StageTips.Open(stage, Toggle);
    }

    protected override void OnClose()
    {
        FittingRoomManager.Instance.ClearHistoryEquips();
        heroine.CurrentEquipSolution = heroine.EquipSolution1;
    }

    void Judge()
    {
        // Both are read before the new score is stored, because Grade is worked out from the score
        // each time.
        var (scoreBefore, gradeBefore) = (score, Grade);
        score = stage.StageInfo.Judge(Worn).GetTotalScore();
        if (IsAhead) AudioManager.Instance.PlaySound("sound/effects/twinkle");
        // A fall from SS to S changes the grade too, but doesn't count.
        if (score > scoreBefore && Grade != gradeBefore) gradesReached++;
        if (score != scoreBefore) ShowTrend(Math.Sign(score - scoreBefore));
    }

    async void ShowTrend(int way)
    {
        trend = way;
        var change = ++changes;
        await Seconds(TrendSeconds);
        // Only the latest change may clear the trend. If a second comes after one second, the
        // first wakes, finds 1 against 2 and leaves the arrow for the second to clear.
        if (change == changes) trend = 0;
    }

    async void StartFight()
    {
        // The checks go from closed stage to bad outfit, missing power and low score, so nobody is
        // warned about a contest that can't start anyway.
        if (!StageStart.IsOn(stage))
        {
            // The road is still there, with its counter.
            UIManager.Return();
            return;
        }
        if (!model.IsDressValid())
        {
            MessageBox.ShowDressNotValid();
            return;
        }
        if (Player.Me.Power < stage.StageInfo.Power)
        {
            UI_PowerBuy.Open(stage.StageInfo.Power);
            return;
        }
        if (!IsAhead && !await Call(MessageBox.Warn(Texts.UI_StageChangeEquip.LowScoreWarningTitle, Texts.UI_StageChangeEquip.LowScoreWarningContent,
            Texts.UI_StageChangeEquip.StartAnyway, Texts.UI_StageChangeEquip.Change))) return;

        // Must come before EquipSolution2 is read, since the outfit sent to the server is taken
        // from there.
        DressingEvents.Save_EquipSolution_Event.Fire(new(heroine.Id));
        EquipItem[] outfit = [.. heroine.EquipSolution2.EquipItems];
        long[] guids = Array.ConvertAll(outfit, equip => equip.Guid);
        var begin = await Call(Server.Stage.startfight(stageID, heroine.Id, guids));
        Unfinished.Instance.End(Purpose);
        // Whoever comes back from a lost contest finds her as she was.
        equips = guids;
        // Only after the server has accepted the start. OnOpening and PutOnLastOutfit read it
        // back.
        EquipItemManager.Instance.SaveStageLastEquipItems(stageID, outfit);
        AudioManager.Instance.PlaySound("sound/effects/curtain_close");
        UI_NewFight.Open(stage, heroine, begin.runcode, begin.skills, checkTarget);
    }

    /// Whoever has won here before can also have that outfit back.
    async void OpenSuits()
    {
        var best = await Call(Server.Stage.getstage(stageID));
        // Either a best outfit or a last one is enough for the window with both; otherwise only
        // suits are offered.
        if (best.equip is { Length: > 0 } || EquipItemManager.Instance.GetStageLastEquipItems(stageID) != null) UI_DressSuitOrHistory.Open(UI_EquipList.SearchParam);
        else UI_EquipSuitList.Open(UI_EquipList.SearchParam);
    }

    void PutOnLastOutfit() => UI_EquipList.PutOn(EquipItemManager.Instance.GetStageLastEquipItems(stageID), Texts.UI_StageChangeEquip.NoLastEquips);

    async void PutOnBestOutfit()
    {
        var best = await Call(Server.Stage.getstage(stageID));
        // Without a best outfit the list gets null, together with the text that says so.
        UI_EquipList.PutOn(best.equip is { Length: > 0 } guids ? EquipItemManager.Instance.GetItemsFromEquipHistory(guids) : null, Texts.UI_StageChangeEquip.NoHighScoreEquips);
    }
}
