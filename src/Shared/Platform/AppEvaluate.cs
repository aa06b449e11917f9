namespace Hemline;

/// A stage after which the game asks what the player thinks of it.
[Table("AppEvaluate.txt", Name = "AppEvaluateTemplete")]
public sealed record AppEvaluateTempleteData(int StageID);
