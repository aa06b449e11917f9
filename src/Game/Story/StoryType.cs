namespace Hemline;

/// What the end of a story leads to.
public enum StoryType { Test = -1, None, StageFront, Dance, Guide, Album, StageBack, FoolsDay }
