namespace Hemline;

/// Knows which story is told, how far it has come, and whether it goes on by itself. A window does the telling.
public sealed class StoryManager : Manager<StoryManager>
{
    public static readonly Event Story_End_Event = new("Story_End_Event");

    /// How long a line stays under auto-play, unless its voice takes longer.
    public const double ShortestInterval = 2.5;

    readonly List<StoryStepData> readLines = [];
    TaskCompletionSource skip = new();

    public int StoryID { get; private set; }
    public StoryStepTemplate Steps { get; private set; } = new();

    /// The step that comes next. Answers and clicks jump by changing it.
    public int CurrentIndex { get; set; }

    /// The player passed over the rest.
    public bool IsSkip { get; private set; }

    /// Outlasts the story: who reads in comfort goes on so.
    public bool AutoPlay { get; set; }
    public double AutoPlayInterval { get; set; } = ShortestInterval;

    /// Every line that was shown, in the order in which the player read them.
    public IReadOnlyList<StoryStepData> ReadLines => readLines;

    /// Ends when the player skips the step under way.
    public Task Skipped => skip.Task;

    /// A heroine comes to stay; she does so also for a player who doesn't hear the story out.
    public bool HasGift => Gift != null;
    StoryStepData? Gift => Steps.Rows.FirstOrDefault(step => step.Action == StoryActionType.GetCharacter && step.ID >= CurrentIndex);

    /// If it goes on with another one, both are read as one.
    public void Begin(int storyID, bool goesOn = false)
    {
        (StoryID, Steps) = (storyID, TableManager.Instance.ReadFile<StoryStepTemplate>($"story.{storyID}.txt"));
        (CurrentIndex, IsSkip, AutoPlayInterval) = (1, false, ShortestInterval);
        if (!goesOn) readLines.Clear();
    }

    public static IEnumerable<StoryStepData> LinesOf(int story) => TableManager.Instance.ReadFile<StoryStepTemplate>($"story.{story}.txt").Rows.Where(step => step.IsLine);

    /// The next step, or null where the story has none.
    public StoryStepData? Next()
    {
        if (Steps.Find(CurrentIndex) is not { } step) return null;
        CurrentIndex++;
        skip = new();
        if (step.IsLine) readLines.Add(step);
        return step;
    }

    /// Something was said between two stories.
    public void Hear(string line, string speaker) => readLines.Add(new(0, StoryActionType.ShowDialogue, 0, 0, line, speaker));

    /// The step under way ends at once, and then comes only what is given, and the last one.
    public void SkipToEnd()
    {
        IsSkip = true;
        CurrentIndex = Gift?.ID ?? Steps.Rows.Select(step => step.ID).DefaultIfEmpty().Max();
        skip.TrySetResult();
    }

    /// What comes at the end shouldn't be covered by the window that asked.
    public async void SkipToEndAfter(Task closing)
    {
        IsSkip = true;
        await closing;
        SkipToEnd();
    }
}
