namespace Hemline;

/// A word that the town uses in its own way. It is explained once the stage that tells of it has been won.
[Table("term.txt")]
public sealed record TermData(int ID, [Names("text")] string NameIndex, [Names("text")] string InfoIndex, [Names("stage"), Since(1)] int StageID);
