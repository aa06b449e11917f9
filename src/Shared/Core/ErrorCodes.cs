using System.Reflection;

namespace Hemline;

/// How the player hears of a refusal: a box with an OK that may do something, a line that passes, or a box to read.
public enum ErrorCodeHandleType { None = -1, Unknown, MessageBox, RollMessage, Info }

/// On a refusal that is told in another way than by a line that passes. Goto names a window that opens after a message box.
[AttributeUsage(AttributeTargets.Field)]
public sealed class ToldAttribute(ErrorCodeHandleType type) : Attribute
{
    public ErrorCodeHandleType Type => type;
    public string Goto { get; init; } = "";
}

/// What the server refuses with. Each feature adds its own codes, and in its texts.csv what the player reads: ErrorCode.1102.
public static partial class ErrorCode
{
    /// Nothing came back, however often the game asked. The player has been told by then.
    [Told(ErrorCodeHandleType.None)] public const int NoAnswer = -1;

    /// The server's own fault. What the call had changed is forgotten.
    [Told(ErrorCodeHandleType.Info)] public const int Fault = 1;

    [Told(ErrorCodeHandleType.Info)] public const int UnknownMethod = 2;
    [Told(ErrorCodeHandleType.Info)] public const int WrongSignature = 3;
    [Told(ErrorCodeHandleType.Info)] public const int TooOld = 4;

    [Told(ErrorCodeHandleType.MessageBox)] public const int MustQuit = 996;
    [Told(ErrorCodeHandleType.MessageBox)] public const int MustUpdate = 998;

    /// Sends the player back to the login: she has signed in elsewhere, or never here.
    [Told(ErrorCodeHandleType.MessageBox)] public const int SignInAgain = 999;

    public const int NotEnough = 1001;
    public const int LimitReached = 1002;
    [Told(ErrorCodeHandleType.Info)] public const int NotOpen = 1003;
    public const int NobodyThere = 1004;

    static readonly Dictionary<int, ToldAttribute> told = typeof(ErrorCode).GetFields(BindingFlags.Public | BindingFlags.Static)
        .ToDictionary(code => (int)code.GetRawConstantValue()!, code => code.GetCustomAttribute<ToldAttribute>() ?? new(ErrorCodeHandleType.RollMessage));

    /// Null for what this game doesn't know.
    public static ToldAttribute? HowToTell(int code) => told.GetValueOrDefault(code);
}

/// The server said no. The player has been told; whoever awaited the call goes no further.
public sealed class Refused(int code) : OperationCanceledException($"Refused: {code}")
{
    public int Code => code;
}
