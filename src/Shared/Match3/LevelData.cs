namespace Hemline;

/// A board as it is drawn in letters. What stands over, under and between the pieces has drawings of its own, which may be absent.
[Table("levels.txt")]
public sealed record LevelData(
    int ID, int PresetMoveCount, int ItemColorCount, int BombTimerCount, int[] StarScores, int RandomSeed, [Names] TemplateIDCount[] Targets,
    string[] Board, string[] Forms, string[] Under, string[] Over, string[] Ways, string[] Guide);
