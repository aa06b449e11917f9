/*
 * Turns one JSON message about a page into a typed event. Read needs both codes to be there, puts
 * an optional result and error into Parameters, and Result and Error look them up again under the
 * same two keys.
 */
using System.Text.Json;

namespace Nuq;

public enum TaskEventClassType
{
    /// <summary>
    /// Numbers run on from each given value, so PointDialog is 263 and MainMenu 273. Read casts the
    /// message's number straight to these, so a name put in between would shift the meaning of
    /// those after it.
    /// </summary>
    ProfileDialog = 257, InviteDialog, PaymentDialog, SettingDialog, SupportDialog, InquiryDialog, PointDialog,
    Splash = 272, MainMenu,
}

public enum TaskEventType { Open = 257, Close, Cancel, Error, Destroy }

/// What has happened on one of the platform's pages.
public sealed record TaskEventArgs(TaskEventClassType ClassType, TaskEventType EventType)
{
    public Dictionary<string, object?> Parameters { get; } = [];

    public object? Result => Parameters.GetValueOrDefault("result");
    public Exception? Error => Parameters.GetValueOrDefault("error") is string message ? new InvalidOperationException(message) : null;

    public static TaskEventArgs Read(JsonElement said)
    {
        var told = new TaskEventArgs((TaskEventClassType)said.GetProperty("classType").GetInt32(), (TaskEventType)said.GetProperty("eventType").GetInt32());
        if (said.TryGetProperty("result", out var result)) told.Parameters["result"] = Value(result);
        // An error that is JSON null yields no string, so no entry is made and Error stays null.
        if (said.TryGetProperty("error", out var error) && error.GetString() is { } message) told.Parameters["error"] = message;
        return told;
    }

    /// <summary>
    /// A number becomes an int where it fits, else a double: 5 stays whole, 5.5 and 3000000000
    /// don't.
    /// </summary>
    static object? Value(JsonElement said) => said.ValueKind switch
    {
        JsonValueKind.String => said.GetString(),
        JsonValueKind.Number when said.TryGetInt32(out var whole) => whole,
        JsonValueKind.Number => said.GetDouble(),
        JsonValueKind.True or JsonValueKind.False => said.GetBoolean(),
        JsonValueKind.Object => said,
        JsonValueKind.Array => said.EnumerateArray().Select(each => each.GetRawText()).ToArray(),
        _ => null,
    };
}
