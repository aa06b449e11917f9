namespace Hemline;

/// Whoever writes to the player, and the stamp on her letters.
[Table("correspondent.txt")]
public sealed record CorrespondentTemplateData(int ID, [Names("text")] string NameIndex, [Names("picture")] string Stamp)
{
    /// She signs with her own name.
    public const int Friend = 17;
}

/// What must have happened before a letter is written. Param says which stage; without one, any will do.
public enum LetterCause { None, Won, Lost, Finest, Birthday, Return }

/// What the town writes, each letter once. It comes on that day of the player at the earliest. Its words are the texts "Letter.1" and "Letter.1.Text".
[Table("letter.txt")]
public sealed record LetterTemplateData(
    int ID, [Names("correspondent")] int Sender, int Day, LetterCause Cause, [Names("stage")] int Param, TemplateIDCount[] Items);
