namespace Hemline;

/// A page of the help: a text that unfolds, or a picture.
[Table("help.txt", Name = "HelpInfoTemplate")]
public sealed record HelpLocalInfo(
    [Column("ID")] int Id, [Names("text")] string NameIndex, [Names("text")] string DescIndex,
    bool ImagePopPage, [Names("text")] string ImagePopPageTitleIndex, [Names("picture")] string ImagePopPageImgIndex);

/// The rules of a window. Whoever has them gets a button that shows them.
[Table("howtoplay.txt")]
public sealed record HowToPlayData(string UIName, [Column("Title"), Names("text")] string TitleIndex, [Column("Desc"), Names("text")] string DescIndex);
