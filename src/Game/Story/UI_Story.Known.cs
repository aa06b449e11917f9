namespace Hemline;

// Who dances with the same partner again has heard most of it. It passes by itself: people come and go, and only what is new is said.
public partial class UI_Story
{
    readonly HashSet<string> heard = [];

    /// Nothing new has been said since the last line.
    bool isPassing;

    /// When everybody stands where she was going.
    double settled;

    void Remember(IEnumerable<int> stories)
    {
        heard.Clear();
        foreach (var story in stories) heard.UnionWith(StoryManager.LinesOf(story).Select(line => StoryWords.Line(line.Param1)));
        isPassing = isKnown;
    }

    bool Passes(StoryStepData step)
    {
        if (step.IsLine) isPassing = heard.Contains(StoryWords.Line(step.Param1));
        if (!isPassing) return false;
        if (step.Action == StoryActionType.PlayerClick && StoryCells.Int(step.Param1) is > 0 and var next) Story.CurrentIndex = next;
        if (step.Action == StoryActionType.MoveCharacter) settled = Math.Max(settled, Clock.Time + StoryCells.Number(step.Param4));
        return step.IsLine || step.Action is StoryActionType.PlayerClick or StoryActionType.HideAside or StoryActionType.PlaySound or StoryActionType.ShowEmotion or StoryActionType.CharacterJump;
    }
}
