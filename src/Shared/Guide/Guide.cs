using System.Numerics;

namespace Hemline;

/// What a step of the guide shows beside the thing that it points at.
public enum GuideTips
{
    /// Somebody says something, and nothing is pointed at.
    Talk,

    /// An arrow with a line.
    Arrow,

    /// A finger, without a word.
    Finger,

    /// An arrow, and somebody who explains it.
    ArrowAndTalk,
}

/// What a tap on the thing does.
public enum GuideClick
{
    /// It presses the thing, as if there were no guide.
    Real,

    /// The guide takes it: the thing was only to be looked at.
    Noted,
}

/// One step of the guide. GuideUIName is a path as in tours; Learnt are the bits that are set when it is done, "7,0" being bit 7 of mask 0.
[Table("guide.txt")]
public sealed record GuideData(
    int GuideID, bool GuideIsEnable, string GuideUIName, GuideTips TipsType, int TipsInfoSet, Vector2 TipsOffset,
    [Names("text")] string TipsText, GuideClick ClickType, string EventName, int FingerRotation, [Column("CouldSkip")] bool SkipEnable,
    string SkipEventName, Vector2 Tips2Offset, [Names("text")] string Tips2Text, int Tips2InfoSet,
    [Names("guide")] int NextID, KeyValuePair<int, int>[] Learnt, [Names("picture")] string Speaker);

/// When a window opens and After has been learnt, but Until not yet all of it, the guide begins with that step.
/// UIParm is what the window must have been opened with, and Level what the heroine at home must have reached. Some offer themselves only once on a device,
/// and what leads to a system waits until that is open.
[Table("guide_start.txt")]
public sealed record GuideStartData(
    [Key] string UIName, [Key] string UIParm, KeyValuePair<int, int>[] After, KeyValuePair<int, int>[] Until, int Level, [Key, Names("guide")] int GuideID, bool Once,
    [Since(1), Spare, Names("system_define")] string System);

public sealed record GetGuideMaskData(
    ulong guide_mask, DropItem_Data[] items, LoginResponseData_Character[] characters, string hashkey, int selectcharacterid) : Reply;

/// What the town gives to everybody who is new.
public sealed record NewPlayerItems(TemplateIDNumber[] items) : Reply;

public partial interface IUser
{
    /// Whom she begins with. That is settled once.
    GetGuideMaskData init_role(int roleid);
}

[Module("sns")]
public partial interface ISns
{
    /// A second time there is nothing more.
    NewPlayerItems newplayeritem();
}

public partial interface ICommon
{
    /// "0315" is the fifteenth of March. The first one holds.
    void setbirthday(string date);
}

/// The bits of the first mask.
public static class FirstMorning
{
    public const int Chosen = 0, River = 1, Named = 2, Dressed = 3, Won = 4, Born = 5, Parcel = 6, AtHome = 7;

    /// Its contest is the first stop of the road.
    public const int Contest = 1010101;

    /// Who came by the later ferry hears of the same morning in other words, and not of all that happened before.
    static readonly Dictionary<int, int> late = new() { [2] = 8, [4] = 0, [5] = 10, [6] = 11 };

    public static int LateStory(int story) => late.GetValueOrDefault(story, story);

    public static IEnumerable<int> InAnyWords(int story) => new[] { story, LateStory(story) }.Distinct().Where(words => words > 0);
}

public static class FirstHeroines
{
    /// They can be chosen on the first morning.
    public const int First = 1, Last = 3;
}

/// A day and a month, without a year.
public static class Birthday
{
    public static int DaysIn(int month) => DateTime.DaysInMonth(year: 2000, month);

    public static string Text(int month, int day) => $"{month:00}{day:00}";

    /// Whoever was born on 29 February has her day in every year.
    public static bool IsOn(string text, DateOnly day)
    {
        if (text == "") return false;
        var (month, number) = (int.Parse(text.AsSpan(0, 2)), int.Parse(text.AsSpan(2)));
        return (month, Math.Min(number, DateTime.DaysInMonth(day.Year, month))) == (day.Month, day.Day);
    }

    public static bool IsOne(string? text) =>
        text is { Length: 4 } && text.All(char.IsAsciiDigit) && int.Parse(text[..2]) is >= 1 and <= 12 and var month
        && int.Parse(text[2..]) is >= 1 and var day && day <= DaysIn(month);
}

public sealed partial record LoginResponseData_Player
{
    /// Hers, month and day: "0315". Empty if she hasn't told.
    public string birthday { get; set; } = "";
}

public static partial class ErrorCode
{
    public const int NotOnTheFirstMorning = 1104;
}
