namespace Hemline;

// How a board is left: won, lost or given up.
public partial class UI_Match3_GameUI
{
    static TrainingHouseManager Tower => TrainingHouseManager.Instance;

    /// A board outside of the tower knows no seasons.
    public string? WhySeasonOver => stageID == 0 ? null : Tower.WhyOver;
    protected override string? WhyOver => WhySeasonOver;

    protected override void OnClose()
    {
        AudioManager.Instance.StopSpecialSoundLoop(Ticking);
        if (Armed != 0) _ = Tower.SendMatchItemConfirm(isUsed: false);
    }

    /// Only once the server has it is a win worth something.
    async void Win()
    {
        isBonus = false;
        // Who has put everything away has earned the first medal, however few her points.
        stars = Math.Max(1, stars);
        if (WhyOver != null) return;
        TemplateIDNumber[] rewards = [];
        while (stageID != 0)
        {
            try
            {
                rewards = (await Call(Tower.SendMatch3FightComplete(stageID, stars))).items;
                break;
            }
            catch (Refused)
            {
                if (await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_Match3_GameUI.NotTold))) continue;
                UIManager.Return();
                return;
            }
        }
        UI_Match3_Complete.Open(stars, score, goals, rewards);
    }

    async void Lose(bool hasRung)
    {
        if (hasRung) Sound("bomb_off");
        if (stageID != 0) TrainingHouseStatisticManager.Instance.SendStatistic(stageID, isWon: false);
        // She sees why.
        await Seconds(hasRung ? 1 : 0.4);
        UI_Match3_Failed.Open(goals, hasRung);
    }

    public void Leave()
    {
        // What she has won isn't lost by a hasty finger.
        if (board.State == Match3GameState.Win) return;
        if (Armed != 0)
        {
            CallOff();
            return;
        }
        if (stageID != 0) TrainingHouseStatisticManager.Instance.SendStatistic(stageID, isWon: false);
        UIManager.Return();
    }
}
