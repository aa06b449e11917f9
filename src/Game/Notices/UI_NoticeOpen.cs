/*
 * Shows one notice and leads on from it. If it belongs to an activity, ActivityManager decides
 * whether it is over and where to go; otherwise its own endtime and jump text do.
 */
namespace Hemline;

public partial class UI_NoticeOpen
{
    bool HasPicture => data.pic is not (null or "" or "0");

    string Kind => data.type switch
    {
        NoticeEnum.Active => Texts.UI_Notice.ToggleActive,
        NoticeEnum.Advance => Texts.UI_Notice.ToggleAdvance,
        _ => Texts.UI_Notice.ToggleRest,
    };

    /// <summary>
    /// An endtime of 0 means that the notice doesn't run out.
    /// </summary>
    protected override string? WhyOver =>
        data.Activity is { } activity ? ActivityManager.WhyOver(activity) : data.endtime > 0 && data.endtime <= (ulong)Clock.Now ? Texts.ActivityFinish : null;

    string Way => data.jump == "" ? Texts.UI_NoticeOpen.BtnJump_NoJump : Texts.UI_NoticeOpen.BtnJump_Jump;

    /// "UI_Stage|3": the window, and what it is to show.
    void Jump()
    {
        if (data.Activity is { } activity)
        {
            ActivityManager.Enter(activity);
            return;
        }
        // An empty jump splits into no parts, fails the pattern and only closes the window, as
        // does a name that isn't for players.
        if (data.jump.Split('|', StringSplitOptions.RemoveEmptyEntries) is not [var name, .. var rest] || !TemplateStore.IsForPlayers(WindowOf(name)))
        {
            Close();
            return;
        }
        var (window, mark) = (WindowOf(name), rest.FirstOrDefault());
        ActivityManager.Show(window, mark == null ? [] : ParametersFor(window, mark));
    }

    /// One window hands out the gifts of both kinds.
    static string WindowOf(string name) => name == "UI_ActivityExtendSignIn" ? nameof(UI_ActivitySignIn) : name;

    /// <summary>
    /// "UI_Stage|3" gives difficulty 3. ChapterFirst must be matched before the general stage case,
    /// which would try to parse the word as a number.
    /// </summary>
    static Parameters ParametersFor(string window, string mark) => window switch
    {
        "UI_Gacha" => new() { ["GachaID"] = Cells.Parse<int>(mark) },
        "UI_DiamondStore" => new() { [mark] = true },
        "UI_Stage" when mark == "ChapterFirst" => new() { [mark] = 1 },
        "UI_Stage" => new() { ["difficulty"] = (StageDifficulty)Cells.Parse<int>(mark) },
        _ => [],
    };
}
