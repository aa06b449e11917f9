namespace Hemline;

// Where a story leads when it is over, or when the player leaves it.
public partial class UI_Story
{
    async void EndStory()
    {
        UI_Scene.Change_Scene_BackgroundMask_Event.Fire(null);
        if (StoryType == StoryType.Guide || stage is { Difficulty: StageDifficulty.Normal, IsFight: true } && !isKnown)
            StageManager.StoryFirstViewLog($"story.{StoryID}", Story.IsSkip);

        if (StoryType is StoryType.StageFront or StoryType.StageBack && GuideManager.Instance.ActAfter(StoryID) is { } act)
        {
            if (Story.IsSkip) ShowLastLine();
            await Call(act());
        }
        if (StoryType == StoryType.StageFront) ToldStories.Instance.Remember(new Stage(stageID).StoryBefore);
        switch (StoryType)
        {
            case StoryType.StageFront when stage is { StageType: StageType.Story }:
                await CompleteStage();
                break;
            case StoryType.StageFront:
                UIManager.Open("UI_StageChangeEquip", Param);
                break;
            case StoryType.Guide:
                if (Story.IsSkip) ShowLastLine();
                GuideManager.Instance.StoryEndAction();
                break;
            case StoryType.Dance:
                // The next step begins when this one has ended.
                break;
            case StoryType.FoolsDay:
                await HearJoke();
                break;
            case StoryType.Test:
                isOver = true;
                break;
            default:
                Leave();
                break;
        }
    }

    /// It may be a question, and what opens now is the answer.
    void ShowLastLine()
    {
        if (Story.Steps.Rows.LastOrDefault(step => step.IsLine) is not { } last) return;
        (speaker, hasLine) = (last.Action == StoryActionType.ShowDialogue ? StoryWords.Speaker(last.Param2) : "", true);
        (controls.TalkText.Text, controls.TalkText.Shown) = (StoryWords.Line(last.Param1), int.MaxValue);
    }

    /// A stop on the map that is nothing but a story pays when it has been told. Whatever the line does, she can leave then.
    async Task CompleteStage()
    {
        isOver = true;
        var reply = await Call(StageManager.Instance.StoryStageComplete(stageID));
        if (reply.items.Length > 0) UI_ItemGet.Open(reply.items);
    }

    async Task HearJoke()
    {
        try
        {
            await Call(FoolsDayManager.Instance.Hear(FoolsIndex));
            Leave();
        }
        catch (Refused)
        {
            isOver = true;
        }
    }

    void Leave()
    {
        switch (StoryType)
        {
            case StoryType.StageFront or StoryType.StageBack:
                ReturnToMap();
                break;
            case StoryType.None when closingCallback != null:
                Close();
                break;
            case StoryType.Album when !IsReturn && StoryMemoryCount > 1:
                PlayNext();
                break;
            default:
                UIManager.Return();
                break;
        }
    }

    void GoBack()
    {
        if (Story.HasGift) Story.SkipToEnd();
        else if (StoryType is StoryType.StageBack) ReturnToMap();
        else if (StoryType is StoryType.Dance) DanceManager.Instance.Leave();
        else if (StoryType == StoryType.None && closingCallback != null) Close();
        else UIManager.Return();
    }

    /// Of several that are told one after the other, closing one opens the next.
    void PlayNext()
    {
        var next = NextStoryID;
        Close();
        if (next > 0) Open(StoryType.Album, next);
    }

    void ReturnToMap()
    {
        if (isAgain) UIManager.Return();
        else StageStart.Leave(stageID);
    }
}
