using System.Globalization;

namespace Hemline;

public partial class UI_Debug
{
    const string StorySkipFlag = "UI_Debug.StorySkipFlag", Match3LevelID = "Match3LevelID";

    /// So long the game waits for the server before it ends all the same.
    const double Patience = 5;

    string match3Level = "", story = "";

    /// None of the tools lies over it.
    bool IsInFront => UIManager.Windows.All(window => window == this || window.Layer != UILayer.Debug);

    static bool IsSignedIn => KelbraService.Instance.IsSignedIn;
    static bool MaySkipStories => PlayerPrefsEX.GetBool(StorySkipFlag, isGlobal: false);

    /// The clock in it turns it into a new text every second.
    static string Facts => string.Join('\n', (string[])
    [
        .. IsSignedIn ? (string[])[Texts.UI_Debug.OpenID(Player.Me.OpenId)] : [],
        Texts.UI_Debug.Version(ServerInfo.Build),
        Texts.UI_Debug.Time(Utility.SecondsToDateTimeString((ulong)Clock.Now, "yyyy/MM/dd HH:mm:ss")),
        "",
        Texts.UI_Debug.Screen(Screen.Pixels.Width, Screen.Pixels.Height),
        Texts.UI_Debug.SafeArea(SafeArea),
        Texts.UI_Debug.Dots(Screen.PixelsPerInch, MathF.Round(Pointer.DragBegins * Screen.PixelsPerUnit)),
    ]);

    static string SafeArea
    {
        get
        {
            var game = Screen.ToPixels(new(0, 0, Screen.Width, Screen.Height));
            return string.Create(CultureInfo.InvariantCulture, $"{game.Left:0}, {game.Top:0}, {game.Width:0} × {game.Height:0}");
        }
    }

    /// Closed, it leaves the back key to whatever lies below.
    protected override bool AnswersBack => isOpen;

    protected override void OnOpening() => match3Level = $"{PlayerPrefsEX.GetInt(Match3LevelID, isGlobal: true)}";

    static void CopyOpenID()
    {
        Device.Clipboard.Text = Player.Me.OpenId;
        MessageBox.ShowRoll(Texts.Common.CopyHintFinish);
    }

    static void SetStorySkipFlag(bool isOn) => PlayerPrefsEX.SetBool(StorySkipFlag, isOn, isGlobal: false);

    /// What is no number is the first board.
    void SetMatch3Level()
    {
        var level = int.TryParse(match3Level, CultureInfo.InvariantCulture, out var typed) ? typed : 1;
        PlayerPrefsEX.SetInt(Match3LevelID, level, isGlobal: true);
        match3Level = $"{level}";
        if (LevelTemplate.GetData(level) == null)
        {
            MessageBox.ShowRoll(Texts.UI_Debug.NoBoard(level));
            return;
        }
        isOpen = false;
        UI_Match3_GameUI.Open(level);
    }

    void PlayStory()
    {
        if (!int.TryParse(story, CultureInfo.InvariantCulture, out var number) || StoryTemplate.GetData(number) == null)
        {
            MessageBox.ShowRoll(Texts.UI_Debug.NoStory(story));
            return;
        }
        isOpen = false;
        UI_Story.Open(StoryType.Test, number, StoryMemoryCount: 1);
    }

    void CountPieces()
    {
        isOpen = false;
        UI_DebugBoard.Open();
    }

    /// The next start is that of a player who has learnt everything. Without a heroine nobody comes home, but whether she gets one decides nothing here.
    async void EndLessons()
    {
        if (Player.Me.Characters.Count == 0) await Call(Answered(Server.User.init_role(FirstHeroines.First, showLoading: false)));
        // Refused, she would quit for nothing.
        await Call(await Call(Answered(Server.Developer.setguidemask())));
        Global.ExitGameWithoutWarning();
    }

    static Task<Task> Answered(Task question) => Task.WhenAny(question, Loop.Seconds(Patience));
}
