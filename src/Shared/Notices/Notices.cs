using System.Text.Json.Serialization;

namespace Hemline;

/// What a notice tells of: something that is on, something to come, or anything else.
public enum NoticeEnum { Active = 1, Advance, Rest }

/// What hangs on the notice board. Jump is the window that it leads to, or "window|what to show there".
[Table("notice.txt")]
public sealed record NoticeTemplateData(
    int ID, NoticeEnum Type, int Order, [Names("text")] string Title, [Names("text")] string Content, [Names("picture")] string Picture,
    string Jump, ulong StartTime, ulong EndTime) : IPeriod;

public sealed partial class NoticeTemplate
{
    [Sense]
    static void LeadsSomewhere(IWritten written)
    {
        foreach (var (notice, line) in written.Rows<NoticeTemplateData>()) written.MustBeWindow(notice.Jump.Split('|')[0], line, "Jump");
    }
}

/// The same as it travels. Title and content are keys of texts, or the words themselves when something is urgent.
public sealed record Notice_Data(
    int id, NoticeEnum type, string title, string content, string pic, string banner, int order, string jump, ulong starttime, ulong endtime,
    int[] channel)
{
    const string Wall = "UI_Activity|";

    public static string JumpTo(ActivityMainData activity) => $"{Wall}{activity.ID}";

    /// The event that it leads to, if any.
    [JsonIgnore]
    public ActivityMainData? Activity { get; } =
        jump.StartsWith(Wall, StringComparison.Ordinal) && int.TryParse(jump.AsSpan(Wall.Length), out var number) ? ActivityMainTemplate.GetData(number) : null;
}

public partial interface IUser
{
    [Reads] Notice_Data[] getnotice();
}
