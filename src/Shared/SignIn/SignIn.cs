using System.Text.Json.Serialization;

namespace Hemline;

/// A page of thirty gifts, and the suit that some of them make up. ReSignCost is what one of its days costs afterwards, in diamonds.
[Table("dailycheckin.txt")]
public sealed record SignInTemplateData(
    [Column("SeqID")] int ID, [Column("SuitID"), Names("suit")] int SuitId,
    [Columns("Day1", "Day2", "Day3", "Day4", "Day5", "Day6", "Day7", "Day8", "Day9", "Day10",
        "Day11", "Day12", "Day13", "Day14", "Day15", "Day16", "Day17", "Day18", "Day19", "Day20",
        "Day21", "Day22", "Day23", "Day24", "Day25", "Day26", "Day27", "Day28", "Day29", "Day30"), Names("item"), Filled]
    TemplateIDCount[] SignDayDatas,
    [Since(1), Filled] int ReSignCost)
{
    public const int Days = 30;
}

public sealed partial class SignInTemplate
{
    /// The page on which she is after so many gifts. The last one comes again and again.
    public static SignInTemplateData PageAfter(int count) => GetData(count / SignInTemplateData.Days + 1) ?? All[^1];
}

/// What is said on the first, the second … the thirtieth day of a page.
[Table("dailycheckin_words.txt")]
public sealed record SignInWordsTemplateData(int Day, [Names("picture")] string Speaker, [Names("text")] string Words);

/// How far a player is. count: all her gifts so far; status: 0 while today's waits; useruby: how often she has paid for a missed day
/// of this page, out of daymax; cost: what that costs; max: the days since she came to town, which nobody can outrun.
public sealed record Dailycheckin(int count, int status, int useruby, int daymax, int cost, int max)
{
    public const int Waiting = 0, Taken = 1;
    public const int MostReSigns = 3;

    [JsonIgnore] public bool CanSign => status == Waiting;

    /// First comes what is free.
    [JsonIgnore] public bool CanReSign => status != Waiting && useruby < MostReSigns && count < max;
}

public sealed record UpdateSignin_Data(TemplateIDNumber[] items) : Reply, IPresents;

public partial interface IUser
{
    /// Takes the next gift. With useruby 1 it is one that she has missed, and is paid for.
    UpdateSignin_Data dailycheckin(int? useruby);
}

public sealed partial record LoginResponseData_Player
{
    public Dailycheckin dailycheckin { get; set; } = new(0, Dailycheckin.Taken, 0, 0, 0, 0);
}

public sealed partial record UpdatePlayer_Data
{
    public Dailycheckin? dailycheckin { get; set; }
}

public static partial class ErrorCode
{
    public const int GiftTaken = 397601;
    public const int NothingMissed = 397602;
}
