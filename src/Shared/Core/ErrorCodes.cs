namespace Hemline;

/// How the player hears of a refusal.
public enum ErrorCodeHandleType { None = -1, Unknown, MessageBox, RollMessage, Info }

/// What the game does when the server refuses with that code. Goto names a window to open afterwards, Desc is for whoever reads the table.
[Table("errorcode.txt")]
public sealed record ErrorCodeData(
    [Column("code")] int Code, [Column("enum")] string EnumName, [Column("type")] ErrorCodeHandleType Type, [Column("goto")] string Goto,
    string Desc);
