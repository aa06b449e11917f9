using System.Numerics;

namespace Hemline;

/// What a partner does with whoever has asked for a dance. The numbers of its steps say which kind they are.
public enum DanceModeType { None, Story, AskQuestion, EquipSelect, ChangeEquip }

/// Somebody who waits in the ballroom. GameCount is how often a day one may dance with her or him, ResetCount how often a day that can be bought anew.
[Table("dance.stage.txt")]
public sealed record DanceStageData(
    int ID, [Names("NPC")] int NPC_ID, Vector2 MapPosition, [Column("DanceNameIndex"), Names("text")] string StageNameIndex, [Filled] int GameCount, [Filled] int ResetCount,
    [Filled] TemplateIDCount? ResetPrice, int DropLimit, [Names("item")] int[] DropItems, [Column("DanceDescIndex"), Names("text")] string StageDescIndex);

/// A step that can be taken. Each has a number of its own, whichever table it stands in.
public interface IDanceStep
{
    int ID { get; }
    int NPCID { get; }

    /// 0 where the step begins at once.
    int PreStoryID => 0;

    /// What it pays, and the story that follows, for each of its ends in the order of its columns.
    DanceEnd[] Ends { get; }
}

public sealed record DanceEnd(TemplateIDCount[] Award, int StoryID);

[Table("dance.story_mode.txt")]
public sealed record DanceStoryModeData(int ID, [Names("NPC")] int NPCID, [Names("story.0")] int StoryID, [Filled] TemplateIDCount[] Award) : IDanceStep
{
    public DanceEnd[] Ends => [new(Award, StoryID)];
}

[Table("dance.question_mode.txt")]
public sealed record DanceQuestionModeData(
    int ID, [Names("NPC")] int NPCID, [Names("story.0")] int PreStoryID, [Names("story.0")] int AnswerOneNextStoryID, [Names("story.0")] int AnswerTwoNextStoryID,
    [Names("story.0")] int AnswerThreeNextStoryID, [Names("text")] string AskTextIndex, [Names("text")] string AnswerOneTextIndex, [Names("text")] string AnswerTwoTextIndex,
    [Names("text")] string AnswerThreeTextIndex, [Filled] TemplateIDCount[] AnswerOneAward, [Filled] TemplateIDCount[] AnswerTwoAward,
    [Filled] TemplateIDCount[] AnswerThreeAward) : IDanceStep
{
    public string[] Answers => [AnswerOneTextIndex, AnswerTwoTextIndex, AnswerThreeTextIndex];
    public DanceEnd[] Ends => [new(AnswerOneAward, AnswerOneNextStoryID), new(AnswerTwoAward, AnswerTwoNextStoryID), new(AnswerThreeAward, AnswerThreeNextStoryID)];
}

[Table("dance.equip.select_mode.txt")]
public sealed record DanceEquipSelectModeData(
    int ID, [Names("NPC")] int NPCID, [Names("story.0")] int PreStoryID, [Names("story.0")] int AnswerOneNextStoryID, [Names("story.0")] int AnswerTwoNextStoryID,
    [Names("story.0")] int AnswerThreeNextStoryID, [Names("text")] string AskTextIndex, [Names("item")] int EquipSelectOne, [Names("item")] int EquipSelectTwo,
    [Names("item")] int EquipSelectThree, [Filled] TemplateIDCount[] AnswerOneAward, [Filled] TemplateIDCount[] AnswerTwoAward,
    [Filled] TemplateIDCount[] AnswerThreeAward) : IDanceStep
{
    public int[] Equips => [EquipSelectOne, EquipSelectTwo, EquipSelectThree];
    public DanceEnd[] Ends => [new(AnswerOneAward, AnswerOneNextStoryID), new(AnswerTwoAward, AnswerTwoNextStoryID), new(AnswerThreeAward, AnswerThreeNextStoryID)];
}

/// Ends well for whoever is dressed as the partner hopes. The story after that has a form for each answer to the question; their numbers follow WinNextStory.
[Table("dance.change.equip_mode.txt")]
public sealed record DanceChangeEquipModeData(
    int ID, [Names("NPC")] int NPCID, [Names("text")] string NameIndex, [Names("text")] string DescIndex, [Names("text")] string HintIndex, KeyValuePair<int, Fraction>[] Tags,
    KeyValuePair<int, Fraction>[] Attributes, [Spare] int WinScore, [Filled] TemplateIDCount[] WinAward, [Filled] TemplateIDCount[] LoseAward,
    [Names("story.0")] int PreStoryID, [Names("story.0")] int WinNextStory, [Names("story.0")] int LoseNextStory) : IDanceStep, ITopic
{
    public const int Lost = 0;

    /// She has heard how the evening went on after this.
    public bool IsKnownBy(IReadOnlySet<int> stories) => Enumerable.Range(WinNextStory, DanceRun.Answers).Any(stories.Contains);

    public DanceEnd[] Ends => [new(LoseAward, LoseNextStory), .. Enumerable.Range(WinNextStory, DanceRun.Answers).Select(story => new DanceEnd(WinAward, story))];

    public int ScoreOf(IEnumerable<IEquip> outfit) => (int)this.Judge(outfit).GetTotalScore();
}

/// The rules of a dance, for whoever leads it and whoever judges it.
public static class DanceRun
{
    public const int Answers = 3;

    const int Kind = 10_000, Evening = 1_000;

    public static DanceModeType KindOf(int step) => step / Kind is var kind && Enum.IsDefined((DanceModeType)kind) ? (DanceModeType)kind : DanceModeType.None;

    public static IDanceStep? Find(int step) => KindOf(step) switch
    {
        DanceModeType.Story => DanceStoryModeTemplate.GetData(step),
        DanceModeType.AskQuestion => DanceQuestionModeTemplate.GetData(step),
        DanceModeType.EquipSelect => DanceEquipSelectModeTemplate.GetData(step),
        DanceModeType.ChangeEquip => DanceChangeEquipModeTemplate.GetData(step),
        _ => null,
    };

    /// Everything that can happen with a partner, by its evenings: the steps whose numbers end in the same three digits.
    /// Each evening has its steps in their order, and for some of them several forms, of which the first is the one for its first time.
    public static IDanceStep[][][] EveningsOf(int npc) =>
    [
        .. DanceStoryModeTemplate.All.Concat<IDanceStep>(DanceQuestionModeTemplate.All).Concat(DanceEquipSelectModeTemplate.All).Concat(DanceChangeEquipModeTemplate.All)
            .Where(step => step.NPCID == npc).OrderBy(step => step.ID)
            .GroupBy(step => step.ID % Evening).OrderBy(evening => evening.Key)
            .Select(evening => evening.GroupBy(step => KindOf(step.ID)).Select(forms => forms.ToArray()).ToArray()),
    ];

    /// How a step has ended, by the story that followed it.
    public static DanceEnd? EndOf(int step, int story) => Find(step)?.Ends.FirstOrDefault(end => end.StoryID == story);

    /// Which of the answers to its question this dance remembers, from 0.
    public static int AnswerIn(IEnumerable<KeyValuePair<string, int>> events)
    {
        var (step, story) = events.FirstOrDefault(step => KindOf(int.Parse(step.Key)) == DanceModeType.AskQuestion);
        return step == null ? 0 : Math.Max(0, Array.FindIndex(Find(int.Parse(step))!.Ends, end => end.StoryID == story));
    }
}
