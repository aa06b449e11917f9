/*
 * Plays small tour scripts through Tour.Play, which returns null when every line succeeds and
 * otherwise a message that names the script, the line and the reason. One test compares the
 * pictures of two runs, one checks the messages of failing lines, and one restarts the game in the
 * middle of a tour.
 */
namespace Hemline.Tests;

/// What tours promise. The tours themselves are played by .ci/run.
public class TourTests
{
    readonly string folder = Scratch.Folder();

    [Fact]
    public void Two_runs_give_the_same_pictures()
    {
        var tour = Path.Combine(GameStart.Folder, "tests", "Ui", "windows.txt");
        string[] runs = [Path.Combine(folder, "first"), Path.Combine(folder, "second")];
        // Both runs happen in one process, so anything the first leaves behind that changes a
        // picture shows up in the second.
        foreach (var run in runs) Assert.Null(Tour.Play(tour, run));

        var pictures = Directory.GetFiles(runs[0]);
        // Without pictures the loop below would pass without comparing anything.
        Assert.NotEmpty(pictures);
        foreach (var picture in pictures)
            Assert.Equal(File.ReadAllBytes(picture), File.ReadAllBytes(Path.Combine(runs[1], Path.GetFileName(picture))));
    }

    [Theory]
    [InlineData("tap UI_MainCity/BtnMission\ntap UI_MainCity/BtnMission", "UI_MainCity isn't open")]
    [InlineData("tap UI_MainCity/BtnMision", "there is no BtnMision")]
    [InlineData("expect UI_TopBar/GoldText \"9*\"", "it says \"128,450\"")]
    [InlineData("expect UI_TopBar/GoldText \"128,*\"\nunsee UI_TopBar/GoldText", "it is seen")]
    [InlineData("expect UI_MainCity/GiftNewFlag \"\"", "it isn't seen")]
    [InlineData("server fail mission/get_dailymission_award 1003\ntap UI_MainCity/BtnMission\nwait UI_Mission\ntap UI_Mission/MissionList[0]/btnGet\ntap UI_Mission/MissionList[0]/btnGet", "is covered by UI_MessageBox")]
    [InlineData("wait UI_Mission 2", "hasn't opened in 2 seconds")]
    [InlineData("jump", "there is no such step")]
    public void A_failed_line_says_why(string lines, string why)
    {
        var tour = Path.Combine(folder, "wrong.txt");
        File.WriteAllText(tour, $"from home\n{lines}");

        var failure = Tour.Play(tour, folder);
        Assert.NotNull(failure);
        Assert.StartsWith($"{tour}({lines.Split('\n').Length + 1}): {lines.Split('\n')[^1]}: ", failure);
        Assert.Contains(why, failure);
        Assert.True(File.Exists(Path.Combine(folder, "failed.png")));
    }

    [Fact]
    public void A_restarted_game_goes_on_with_what_the_server_knows()
    {
        var tour = Path.Combine(folder, "restart.txt");
        // Home starts with 128,450 gold, and the grant of 5000 makes 133,450. The restarted game
        // must show the sum although it was granted while answers were delayed and the clock moved
        // on a day.
        File.WriteAllText(tour, """
            from home
            server delay 1.5
            server grant 100001 5000
            server clock +86400
            restart
            expect UI_TopBar/GoldText "133,450"
            """);
        Assert.Null(Tour.Play(tour, folder));
    }
}
