/*
 * Shows one stage of the training house and lets the player start it or complete it at once with
 * quick tickets. Both ways pass IsOpen first. StartStage then enters the stage and opens the match
 * or the dressing window, while QuickComplete asks for confirmation before GoByTheBackStairs sends
 * the request.
 */
namespace Hemline;

public partial class UI_TrainingHouse_Stage
{
    TrainingHouseStageTemplateData stage = null!;
    GoalShown[] goals = [];

    static TrainingHouseManager Tower => TrainingHouseManager.Instance;

    TrainingHouseScoreType Score => Tower.GetScore(stageID);

    /// Whoever has been through comes back for nothing.
    bool IsNew => Score == TrainingHouseScoreType.None;
    /// <summary>
    /// Relies on the order of the enum: a higher score includes the medals below it.
    /// </summary>
    bool HasWon(TrainingHouseScoreType medal) => Score >= medal;
    /// <summary>
    /// With CurLevel 4, stages up to level 5 are within reach.
    /// </summary>
    bool CanReach => stage.Level <= Tower.CurLevel + 1;
    bool HasEnoughClothes => stage.StageType != TrainingHouseStageType.Clothes || Player.Me.Collect >= stage.UnlockCondition;

    string Condition => stage.UnlockCondition < 1 ? ""
        : Texts.UI_TrainingHouse.UnlockCondition(HasEnoughClothes ? $"{Player.Me.Collect}" : $"<color=red>{Player.Me.Collect}</color>", stage.UnlockCondition);

    protected override string? WhyOver => Tower.WhyOver;

    protected override void OnOpening()
    {
        stage = TrainingHouseStageTemplate.Row(stageID);
        if (LevelTemplate.GetData(stage.Match3StageID) is { } level) goals = GoalShown.Of(new(new(level), seed: 1));
    }

    /// Says what is in the way, if anything is.
    bool IsOpen(bool isQuick = false)
    {
        // Only the first reason that applies is told, so a stage out of reach never mentions
        // clothes.
        var why = !CanReach ? Texts.UI_TrainingHouse.UnlockPreStageTip
            : !IsNew && isQuick ? Texts.UI_TrainingHouse.QuickWrongTip
            : IsNew && !HasEnoughClothes ? Texts.UI_TrainingHouse.CollectionNotEnough
            : null;
        if (why != null) MessageBox.ShowRoll(why, "lock");
        // A stage with a score costs nothing more, so only a new one is held against RemainCount.
        // With 2 left and a cost of 3, the ticket panel opens and the answer is no.
        if (why != null || !IsNew || Tower.RemainCount >= stage.CompleteCost) return why == null;
        TrainingHouseUtility.OpenBuyTicketConfirmPanel(stage);
        return false;
    }

    async void StartStage()
    {
        if (!IsOpen()) return;
        AudioManager.Instance.PlaySound("sound/effects/tower_door");
        await Call(Tower.EnterStage(stageID));
        if (stage.StageType == TrainingHouseStageType.Match) UI_Match3_GameUI.Open(stage.Match3StageID, stageID);
        else UI_TrainingHouse_ChangeEquip.Open(stageID);
    }

    void QuickComplete()
    {
        if (!IsOpen(isQuick: true)) return;
        var ticket = ItemManager.Instance.GetOrCreateItem(TrainingHouseItem.QuickTicket)!;
        UI_CostConfirmPop.Open(ticket, stage.QuickCost, GoByTheBackStairs, Texts.UI_TrainingHouse.QuickComfirmTip(stage.QuickCost, ticket.Name));
    }

    async void GoByTheBackStairs()
    {
        // Counted only after the confirmation. With too few tickets this leads to buying and ends
        // there, so she has to ask for the quick completion again.
        if (ItemManager.Instance.GetItemNum(TrainingHouseItem.QuickTicket) < stage.QuickCost)
        {
            await Call(TrainingHouseUtility.Buy(TrainingHouseItem.QuickTicket));
            return;
        }
        var done = await Call(Tower.SendQuickComplete(stageID));
        Close();
        if (done.items.Length > 0) UI_ItemGet.Open(done.items);
    }
}
