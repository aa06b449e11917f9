namespace Hemline;

/// What a step of a story does. The numbers stand in the files of the stories.
public enum StoryActionType
{
    PlayerClick = 0, LoadBackground, LoadNpc, MoveCharacter, ScaleCharacter, HideCharacter, ShowCharacter, ShowDialogue, HideDialogue, ShowAside,
    HideAside, ShowCaption, HideCaption, LoadBackgroundMask, HideBackgroundMask, ChangeScene, PlayMusic, PauseMusic, ResumeMusic, StopMusic,
    PlaySound, PlayVoice, PlaySpecialSound, AskQuestion, WhiteFlash, LoadComic, MoveComic, ScaleComic, RotateComic, FadeComic,
    ShowComicText, DeleteComic, FadeCharacter, ChangeCharacterAttribute, ShowEmotion, ChangeCharacterEmotion, LoadMainCharacterNoFace,
    LoadMainCharacter, GetCharacter, ShowPrelude, CharacterJump, LoadNpcDollAction, LoadEffectAction,
    StoryEnd = 255,
}

/// A step of a story. Each story is a table of its own.
[Table]
public sealed record StoryStepData(
    int ID, [Column("ActionType")] StoryActionType Action, float Delay, float Time, string? Param1 = null, string? Param2 = null,
    string? Param3 = null, string? Param4 = null, string? Param5 = null, string? Param6 = null, string? Param7 = null)
{
    /// What is said or told, with or without somebody who says it.
    public bool IsLine => Action is StoryActionType.ShowDialogue or StoryActionType.ShowAside;
}

[Table("story.0.txt")]
public sealed record StoryData(int ID, [Names("text")] string NameIndex);

/// What a player reads who passes over a story.
[Table("story_gist.txt", Name = "StoryGistTemplate")]
public sealed record StoryGistInfo(int StoryID, [Names("text")] string TitleIndex, [Names("text")] string MainTitleIndex, [Names("text")] string MainIndex);
