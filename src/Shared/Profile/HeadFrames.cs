namespace Hemline;

/// A frame that she has. Time is when it ends, or 0; what she hasn't looked at yet is new.
public sealed record HeadFrameData(int templateid, ulong time, int isnew)
{
    /// Everybody has it, and it takes the place of one that has ended.
    public const int Default = 421001;
}

public sealed record PlayerTitleData(int player_titleid);

/// A plate or a frame that a player is given for what she has done: for a stage that she has won, or for so much of something that is counted.
[Table("honours.txt")]
public sealed record HonourData(
    [Names("item")] int ID, [Blank, Names("stage")] int Stage, [Blank] int Type, [Blank] int Count, [Spare] string Param1, [Spare] string Param2, [Spare] string Param3) : IGoal;

public sealed partial class HonourTemplate
{
    [Sense]
    static void AsksForSomething(IWritten written)
    {
        foreach (var (honour, line) in written.Rows<HonourData>())
            if (honour.Stage == 0 && (honour.Type == 0 || honour.Count == 0)) line.Blame("Stage", "everybody would have this at once: name a stage, or a goal and how much of it");
    }
}

public partial interface IUser
{
    void setheadframe(int id);
    HeadFrameData make_headframe_old(int id);
    PlayerTitleData update_title(int id);
    void modify_brief(string data);
}

public sealed partial record LoginResponseData_Player
{
    public HeadFrameData[] headframe { get; set; } = [];
}

public sealed partial record UpdatePlayer_Data
{
    public HeadFrameData[]? headframe { get; set; }
}

/// What a player says of herself.
public static class Introduction
{
    public const int MostWeight = 120;

    public static bool Fits(string text) => GivenName.Weight(text) <= MostWeight;

    /// As she types: there is no room for more.
    public static string Cut(string text) => Fits(text) ? text : GivenName.Cut(text, MostWeight);
}

public static partial class ErrorCode
{
    [Told(ErrorCodeHandleType.Info)] public const int WordsNotAllowed = 177601;
    public const int NotHers = 177602;
}
