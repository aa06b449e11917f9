namespace Hemline;

/// What one sees of a story before it is told. Where it plays and how it begins stand in its steps.
public sealed record StoryCover
{
    public StoryCover(int storyID)
    {
        StoryID = storyID;
        var steps = TableManager.Instance.ReadFile<StoryStepTemplate>($"story.{storyID}.txt").Rows;
        string First(StoryActionType action) => steps.FirstOrDefault(step => step.Action == action)?.Param1 ?? "";
        (Place, Veil) = (First(StoryActionType.LoadBackground), First(StoryActionType.LoadBackgroundMask));
        FirstLine = steps.FirstOrDefault(step => step.IsLine);
        string[] speakers = [.. steps.Where(step => step.Action == StoryActionType.ShowDialogue).Select(line => PortraitOf(line.Param6)).OfType<string>().Distinct().Take(2)];
        (Speaker, Listener) = (speakers.FirstOrDefault(), speakers.ElementAtOrDefault(1));

        // Who comes in is named by her drawing, with her clothes behind it. The player's own heroine goes by a sign.
        string? PortraitOf(string? person)
        {
            var body = steps.FirstOrDefault(step => step.Action == StoryActionType.LoadNpc && step.Param1 == person)?.Param2 ?? "";
            var portrait = body.StartsWith('@') ? Player.Me.CurrentShowCharacter.Row.HalfIconIndex : "portraits/half/" + body.Split(' ')[0].Split('/')[^1];
            return PictureTemplate.GetData(portrait) == null ? null : portrait;
        }
    }

    public int StoryID { get; }
    public string Place { get; }
    public string Veil { get; }
    public StoryStepData? FirstLine { get; }

    /// Pictures of whoever speaks first, and of whoever answers.
    public string? Speaker { get; }
    public string? Listener { get; }

    public string Title => StoryTemplate.GetData(StoryID) is { } story ? Localization.GetText(story.NameIndex) : "";
}
