namespace Hemline;

public enum SNSType { ShortMessage = 1, PhoneCall = 2 }

public enum SNSDataStatus { Init = 0, Get = 1, Complete = 2 }

public enum SNSSpeakerType { Npc = 1, Player = 2 }

/// A conversation on the thread, and what it begins after. Its words stand in content/words/messages, in the file that TitleIndex names.
[Table("message0.txt", Name = "SNSDataTemplate")]
public sealed record SNSTemplateData(
    int ID, SNSType Type, [Names("text")] string TitleIndex, [Names("NPC")] int NpcID, bool Initiative, [Blank] int Part, string Version,
    [Blank] int Day, int[] Hours, [Since(1)] string[] Dates, [Blank, Names("stage")] int After, [Blank, Names("stage")] int Until, [Blank] int Goal, [Blank] int Count,
    [Blank, Names("message0")] int Follows, [Blank] int Days, [Blank, Names("message0")] int Asked, KeyValuePair<int, string>[] Wish)
{
    /// It ends the first run, and rings before the thread has reached anybody else.
    public const int FirstCall = 1;

    /// Of two versions a player only ever gets one.
    public bool IsVersionOf(SNSTemplateData other) => TitleIndex == other.TitleIndex && Part == other.Part;

    /// What is about harvest or frost waits for the next one.
    public bool IsInSeason(DateOnly today) => Dates is not [var from, var until] || $"{today:MM-dd}" is var date && string.CompareOrdinal(date, from) >= 0 && string.CompareOrdinal(date, until) < 0;
}

public sealed partial class SNSDataTemplate
{
    [Sense]
    static void Begins(IWritten written)
    {
        var conversations = written.Rows<SNSTemplateData>().DistinctBy(read => read.Row.ID).ToDictionary(read => read.Row.ID);
        foreach (var (id, (row, line)) in conversations)
        {
            if (row.Dates is not ([] or [_, _]) || !Array.TrueForAll(row.Dates, date => DateOnly.TryParseExact(date, "MM-dd", out _))) line.Blame("Dates", "these are two days as 06-14, from and until");
            HashSet<int> before = [];
            for (var at = id; conversations.TryGetValue(at, out var one) && one.Row.Follows != 0 && before.Add(at);)
                if ((at = one.Row.Follows) == id) line.Blame("Follows", "this follows itself, so it never begins");
        }
    }
}

/// A line of a conversation. Where several may follow, the player chooses what she answers; -1 is the end.
[Table]
public sealed record SNSStepTemplateData(
    int StepID, SNSSpeakerType Speaker, [Names("text")] string MessageIndex, [Names("sound")] string VoicePath, int[] Next, [Since(1), Names("NPC")] int NpcID)
{
    public const int End = -1;

    public bool IsLast => Next is [End, ..];
}

/// A line that was said, and when.
public sealed record SNSPathData(int id, ulong ts);

public sealed record LoginResponseData_Sns(int id, SNSDataStatus status, ulong time, SNSPathData[]? talkpath = null);

public partial interface ISns
{
    [Reads] LoginResponseData_Sns[] get();
    [Reads] LoginResponseData_Sns gettalkpath(int id);

    /// The path is "step,time;step,time". Calls are heard again and again, and the first time counts.
    LoginResponseData_Sns complete(int id, string talkpath);
}

public sealed partial record LoginResponseData_Player
{
    public LoginResponseData_Sns[] sns { get; set; } = [];
}

public static partial class SystemID
{
    public const string Messages = "9";
}

public static partial class SyncFlag
{
    public const ulong Sns = 8;
}

public static partial class Goal
{
    public const int ReadMessage = 24;
}

public static partial class ErrorCode
{
    public const int NotWhatWasSaid = 628101;
}
