/*
 * Shows the reward for the highest level reached by yesterday and lets the player claim it; Claim
 * waits for the answer, closes the window and only then shows the items.
 */
namespace Hemline;

public partial class UI_TrainingHouse_RankReward
{
    TemplateIDCount[] reward = [];

    static TrainingHouseManager Tower => TrainingHouseManager.Instance;
    static int Floor => Tower.YesterdayMaxLevel;

    static string Info => Tower.CanGetTrainingHouseReward ? Texts.UI_TrainingHouse_RankReward.Info : Texts.UI_TrainingHouse.RewardAlreadyGot;

    protected override string? WhyOver => Tower.WhyOver;

    /// <summary>
    /// For floor 0 the table isn't asked.
    /// </summary>
    protected override void OnOpening() => reward = Floor == 0 ? [] : TrainingHouseLevelRewardTemplate.GetRewardByLevel(Floor);

    async void Claim()
    {
        var items = await Call(Tower.SendGetLevelReward());
        Close();
        UI_ItemGet.Open(items);
    }
}
