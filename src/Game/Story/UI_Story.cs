namespace Hemline;

public partial class UI_Story
{
    StageData? stage;
    string title = "";

    /// She has seen this story before, so it can't spoil anything to pass over it.
    bool isKnown;
    bool isLogOpen, isOver;
    IReadOnlyList<StoryStepData> readLines = [];

    static StoryManager Story => StoryManager.Instance;

    bool IsAuto
    {
        get => Story.AutoPlay;
        set
        {
            Story.AutoPlay = value;
            if (value && isWaiting) GoOn();
        }
    }

    protected override void RegisterEvents() => Listen(StoryManager.Story_End_Event, EndStory);

    protected override void OnOpening()
    {
        stage = stageID == 0 ? null : StageTemplate.Row(stageID);
        if (StoryID == 0 && stage != null) StoryID = new Stage(stage).StoryBefore;
        if (StoryType is StoryType.StageFront or StoryType.StageBack)
        {
            isKnown = StageManager.Instance.GetStageStatusData(stageID) is { totalcount: > 0 } || ToldStories.Instance.Knows(StoryID);
            Story.AutoPlay = false;
        }
        // She stands there in what she has danced in: what was said before still belongs to it.
        Begin(goesOn: StoryType == StoryType.Dance && outfit != null);
    }

    void Begin(bool goesOn)
    {
        title = StoryTemplate.GetData(StoryID) is { } story ? Localization.GetText(story.NameIndex) : "";
        if (StoryType == StoryType.Dance)
        {
            isKnown = DanceManager.Instance.Knows(StoryID);
            Remember(DanceManager.Instance.KnownFormsOf(StoryID));
        }
        if (StoryType == StoryType.FoolsDay) isKnown = FoolsDayManager.Instance.HasHeard(FoolsIndex);
        Story.Begin(StoryID, goesOn);
        SetTheStage();
    }

    /// Another story on the same stage. Whoever stands there stays.
    public void GoOnWith(int story)
    {
        StoryID = story;
        staying.UnionWith(cast.Where(one => one.Value.Show).Select(one => one.Key));
        Begin(goesOn: true);
        Tell();
    }

    protected override void OnOpen() => Tell();

    protected override void OnClose()
    {
        AudioManager.Instance.StopVoice();
        if (StoryType == StoryType.StageBack) ToldStories.Instance.Remember(StoryID);
        closingCallback?.Invoke();
    }

    // The buttons

    async void Skip()
    {
        Story.AutoPlay = false;
        // Whoever taps once more while it closes has been heard.
        if (Story.IsSkip) return;
        if (StoryGistTemplate.GetData(StoryID) != null) UI_StoryGist.Open(StoryID);
        else if (!MaySkip) MessageBox.ShowRoll(Texts.UI_Story.BtnSkipTipsText);
        else if (await Call(MessageBox.Ask(Texts.Common.Attention, Texts.UI_Story.SkipWarnContent))) Story.SkipToEnd();
    }

    bool MaySkip => StoryType is not (StoryType.StageFront or StoryType.StageBack or StoryType.Dance or StoryType.FoolsDay)
        || isKnown || stage is { Difficulty: StageDifficulty.Hard } || IsSkippedByDevelopers;

    /// Players' games don't ask: nothing there could take it back.
    bool IsSkippedByDevelopers =>
#if DEBUG
        StoryType is StoryType.StageFront or StoryType.StageBack && PlayerPrefsEX.GetBool("UI_Debug.StorySkipFlag", isGlobal: false);
#else
        false;
#endif

    void OpenLog()
    {
        Story.AutoPlay = false;
        readLines = [.. Story.ReadLines];
        isLogOpen = true;
    }

    void CloseLog() => isLogOpen = false;

    /// Whoever has had enough of the story wants to skip it, not to quit the game.
    void PressBackKey()
    {
        if (isLogOpen) CloseLog();
        else if (hasPrelude) Global.ExitGame();
        else if (isOver) Leave();
        else Skip();
    }
}
