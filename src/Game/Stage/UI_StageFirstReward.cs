/*
 * Lists a chapter's first-win rewards for one difficulty and claims them singly or together.
 * Opening fetches their state, and Claimable filters them through StageManager, both for the dots
 * and for ClaimAll.
 */
namespace Hemline;

public partial class UI_StageFirstReward
{
    /// <summary>
    /// Starts with the map's difficulty but belongs to this window, so changing it leaves the map
    /// alone.
    /// </summary>
    StageDifficulty shown = StageManager.Instance.CurrentStageDifficulty;

    StageFirstRewardData[] Rewards => chapter.FirstRewards(shown);
    bool HasHard => chapter.FirstRewards(StageDifficulty.Hard).Length > 0;
    bool IsWaiting(StageDifficulty difficulty) => Claimable(difficulty).Length > 0;

    /// What is seen needs no dot.
    bool HasNews(StageDifficulty difficulty) => difficulty != shown && IsWaiting(difficulty);

    int[] Claimable(StageDifficulty difficulty) =>
        [.. chapter.FirstRewards(difficulty).Select(reward => reward.StageId).Where(StageManager.Instance.CanGetFirstReward)];

    protected override async void OnOpening() => await Call(StageManager.Instance.GetStageFirstRewardInfo());

    public async void Claim(params int[] stages) => Gifts.Show(await Call(StageManager.Instance.GetStageFirstReward(stages)));
    void ClaimAll() => Claim(Claimable(shown));
}

public partial class UI_StageFirstReward_StageFirstRewardList_Item
{
    bool CanGet => StageManager.Instance.CanGetFirstReward(reward.StageId);
    /// <summary>
    /// A list that hasn't arrived counts as nothing got.
    /// </summary>
    bool IsGot => StageManager.Instance.GotStageFirstRewardList?.Contains(reward.StageId) == true;
}
