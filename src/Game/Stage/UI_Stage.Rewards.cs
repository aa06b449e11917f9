/*
 * Works out what the map shows at the end of a chapter's road: the rewards, the button and the way
 * on. Celebrate and ShowNewCollection may run whenever the map opens or turns to another chapter,
 * and saved marks keep them from repeating themselves. GoToNextChapter either sends her to collect
 * clothes or hands the next chapter to the map through SelectChapterEvent.
 */
using System.Numerics;

namespace Hemline;

/// What a chapter pays beside its contests, and the way to the next one.
public partial class UI_Stage
{
    const string Celebrated = "UI_Stage_isFirstCompletelChapter", CollectionSeen = "FirstCompleteChapter";

    int celebrations;

    string SSRewardText => $"{chapter.SSCount.Count}/{chapter.SSCount.Total}";
    /// <summary>
    /// 3 of 12 give 0.25; a total of 0 gives 0 instead of a division by zero.
    /// </summary>
    float SSRewardShare => chapter.SSCount is { Total: > 0 } count ? (float)count.Count / count.Total : 0;

    StageFirstRewardData[] FirstRewards => chapter.FirstRewards(StageManager.Instance.CurrentStageDifficulty);
    bool CanGetFirstReward => FirstRewards.Any(reward => StageManager.Instance.CanGetFirstReward(reward.StageId));

    bool IsAtEnd => chapter.IsCompleted(StageManager.Instance.CurrentStageDifficulty);
    bool HasNextButton => ahead != null || IsAtEnd;
    bool GoesOn => ahead != null || !chapter.IsLast;
    /// <summary>
    /// Ask HasNextButton first, since this gives a place even in the middle of a road.
    /// </summary>
    Vector2 NextPlace => ahead != null ? ahead.MapPosition : IsHard ? chapter.TemplateData.HardNextPos : chapter.TemplateData.NormalNextPos;

    Vector2[] WayOn => (ahead != null ? ahead.WayPointList : IsAtEnd ? chapter.TemplateData.NextWayPointList : null) ?? [];

    async void AskForFirstRewards() => await Call(Task.WhenAll(StageManager.Instance.GetStageFirstRewardInfo(), StageManager.Instance.AskForSSRewards()));

    /// Whoever comes to the end of a road for the first time is cheered, once.
    void Celebrate()
    {
        if (!IsAtEnd || stages.LastOrDefault() is not { } last || PlayerPrefsEX.GetBool(Celebrated + last.ID, false)) return;
        // Marked before the first win is checked, so a road finished earlier is passed over
        // silently and for good.
        PlayerPrefsEX.SetBool(Celebrated + last.ID, true, false);
        if (!StageManager.Instance.WasFirstWin(last.ID)) return;
        AudioManager.Instance.PlaySound("sound/effects/twinkle");
        celebrations++;
    }

    /// The server has just seen this chapter completed: what was collected for it is shown once, by itself.
    void ShowNewCollection()
    {
        var key = CollectionSeen + chapter.ID;
        if (IsHard || chapter.TemplateData.CollectClothesNum == 0 || PlayerPrefsEX.GetString(key, false) == key) return;
        // Only the last entry of ChapterUnlock counts. These returns come before the mark is
        // saved, so a later call can still show the collection.
        if (StageManager.Instance.ChapterUnlock is not [.., var latest] || latest != chapter.ID || UIManager.IsOpen(nameof(UI_ChapterCollect))) return;
        PlayerPrefsEX.SetString(key, key, false);
        UI_ChapterCollect.Open(chapter);
    }

    async void GoToNextChapter()
    {
        var next = StageManager.Instance.GetNextChapter(StageDifficulty.Normal, StageType.Fight, chapter);
        // A stage ahead holds her back even if a next chapter is found. Without one, she is sent
        // collecting only if no next chapter is found and this one is neither the last nor
        // complete.
        if (ahead != null || next == null && !chapter.IsLast && !chapter.ChapterIsComplete)
        {
            if (await Call(MessageBox.Ask(Texts.Common.Attention, Texts.UI_Stage.NoChapterSultCollectText))) UI_ChapterCollect.Open(chapter);
        }
        else if (next != null) UI_Chapter.SelectChapterEvent.Fire(next);
        else MessageBox.Show(Texts.Common.Notice, Texts.UI_Stage.ChapterCompletedHint);
    }
}
