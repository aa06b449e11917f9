namespace Hemline;

/// What a step has brought.
public sealed record DanceAward(DanceModeType Step, TemplateIDCount[] Items);

/// A dance from the step where it stands to the last one. Whoever leaves the floor ends it, and then nothing of it goes on.
public sealed class Dancing(int npc, Dictionary<string, int> events) : Scope
{
    TaskCompletionSource told = new(), taken = new();

    public DanceStageData Stage { get; } = DanceStageTemplate.All.First(stage => stage.NPC_ID == npc);
    public NPCData Partner { get; } = NPCTemplate.Row(npc);

    /// Each evening has one of its own.
    public string Name { get; } =
        Localization.GetText(events.Keys.Select(step => DanceChangeEquipModeTemplate.GetData(int.Parse(step))).OfType<DanceChangeEquipModeData>().FirstOrDefault()?.NameIndex ?? "");

    /// What each step has paid, in the order in which they were taken.
    public List<DanceAward> Awards { get; } =
    [
        .. from step in events.TakeWhile(step => step.Value != 0)
           let id = int.Parse(step.Key)
           let end = DanceRun.EndOf(id, step.Value)
           where end != null
           select new DanceAward(DanceRun.KindOf(id), end.Award),
    ];

    /// Which steps have been taken.
    public bool[] Steps { get; private set; } = [.. events.Values.Select(story => story != 0)];

    public bool HasBegun => events.Values.FirstOrDefault() != 0;
    public bool IsOver => events.Values.All(story => story != 0);

    IDanceStep? Next => events.FirstOrDefault(step => step.Value == 0).Key is { } step ? DanceRun.Find(int.Parse(step)) : null;

    public async void Begin()
    {
        while (Next is { } step)
        {
            if (step.PreStoryID > 0) await Tell(step.PreStoryID);
            taken = new();
            Take(step);
            await Call(taken.Task);
        }
        UI_DanceAllAward.Open(this);
    }

    async void Take(IDanceStep step)
    {
        switch (step)
        {
            case DanceStoryModeData story:
                await Tell(story.StoryID);
                await FinishStory(story);
                break;
            case DanceQuestionModeData question:
                StoryManager.Instance.Hear(question.AskTextIndex, Partner.NameIndex);
                UI_DanceAskQuestion.Open(this, question);
                break;
            case DanceEquipSelectModeData choice:
                StoryManager.Instance.Hear(choice.AskTextIndex, Partner.NameIndex);
                UI_DanceSelectEquip.Open(this, choice);
                break;
            case DanceChangeEquipModeData topic:
                UI_DanceChangeEquip.Open(this, topic);
                break;
        }
    }

    /// On the stage that is there, or on a new one, where she may stand in what she has danced in.
    async Task Tell(int story, EquipItem[]? outfit = null)
    {
        told = new();
        if (UIManager.GetUI<UI_Story>() is { } stage) stage.GoOnWith(story);
        else UI_Story.Open(StoryType.Dance, story, outfit: outfit);
        await Call(told.Task);
        DanceManager.Instance.Remember(story);
    }

    public void HasTold() => told.TrySetResult();

    /// There is nothing left to press then, so it is tried again until she has enough of it.
    async Task FinishStory(DanceStoryModeData story)
    {
        try
        {
            var end = await Finish(story, "");
            MessageBox.ShowRoll(string.Join(Texts.UI_DanceStage.And, end.Award.Select(award => Texts.UI_DanceStage.Gained(Items.NameOf(award.TemplateID), award.Count))), "check");
            await Seconds(1);
            taken.TrySetResult();
        }
        catch (Refused)
        {
            if (await Call(MessageBox.Show2(Texts.Common.SystemPrompt, Texts.UI_DanceStage.Again, UI_MessageBox.Buttons.OKCancel))) await FinishStory(story);
            else DanceManager.Instance.StopDance();
        }
    }

    /// The server says how a step has ended. If its answer is lost, the same can be asked again.
    public async Task<DanceEnd> Finish(IDanceStep step, string data)
    {
        var reply = await Call(Complete(step.ID, data));
        var end = DanceRun.EndOf(step.ID, reply.stage.events[$"{step.ID}"])!;
        events[$"{step.ID}"] = end.StoryID;
        Steps = [.. events.Values.Select(story => story != 0)];
        Awards.Add(new(DanceRun.KindOf(step.ID), end.Award));
        DanceManager.Instance.Take(reply);
        return end;
    }

    /// If the ball has ended meanwhile, there is nothing left to try again.
    async Task<GetFinishDanceModeData> Complete(int step, string data)
    {
        try
        {
            return await Server.Dance.event_complete(npc, step, data);
        }
        catch (Refused refusal) when (refusal.Code == ErrorCode.ActivityOver)
        {
            MessageBox.ShowRoll(Texts.ActivityFinish, "clock");
            DanceManager.Instance.StopDance();
            throw;
        }
    }

    /// One of three is chosen: the floor has its opinion, the partner says something to it, and it brings something.
    /// If the line is down, she can choose again.
    public async Task Choose(IDanceStep step, int place, Action applaud, Action close)
    {
        var end = await Finish(step, $"{place}");
        var isBest = IsBest(step, end);
        if (isBest) applaud();
        AudioManager.Instance.PlaySound(isBest ? "sound/effects/right" : "sound/effects/wrong");
        await Seconds(0.2);
        close();
        GoOn(end);
    }

    async void GoOn(DanceEnd end)
    {
        await Tell(end.StoryID);
        if (end.Award.Length > 0)
        {
            UI_ItemGet.Open([.. end.Award.Select(award => new TemplateIDNumber(award.TemplateID, award.Count))]);
            await Call(UIManager.Closed(nameof(UI_ItemGet)));
        }
        taken.TrySetResult();
    }

    /// After the dance itself, whose award she has seen on the floor.
    public async void GoOn(DanceEnd end, EquipItem[] outfit)
    {
        await Tell(end.StoryID, outfit);
        taken.TrySetResult();
    }

    /// More than for both of the others.
    static bool IsBest(IDanceStep step, DanceEnd end) => step.Ends.Count(other => CoinsOf(other) < CoinsOf(end)) > 1;

    /// So that nobody learns the answers by their places. In tours luck is always the same.
    public static T[] Mix<T>(IEnumerable<T> choices)
    {
        T[] all = [.. choices];
        (Loop.IsStepped ? new Random(1) : Random.Shared).Shuffle(all);
        return all;
    }

    static int CoinsOf(DanceEnd end) => end.Award.Where(award => award.TemplateID == DanceManager.Instance.DanceCoinID).Sum(award => award.Count);
}
