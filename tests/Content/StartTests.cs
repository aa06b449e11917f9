/*
 * Starts the whole game against a real server process and follows it through downloads, lost
 * connections, damaged files and notices. Each test gets a temporary folder with the player's
 * disk, the server's data and a copy of the content that it may change. Start launches with the
 * small package, so the rest must be fetched; tests that launch with GameStart.Delivery have all
 * at hand and reach the title without that question. Agree answers the open message, and Shot also
 * checks that the loop has met no error. Device.Folder, Files.Pause and the managers are static,
 * so they carry over from one launch to the next.
 */
using System.Text;
using SkiaSharp;

namespace Hemline.Tests;

/// The game as a player starts it: with little more than its title, beside a content server that has the rest.
public sealed class StartTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("hemline-").FullName;
    readonly CopiedContent content;
    readonly ServerProcess server;

    public StartTests()
    {
        // Set before any launch, as the game keeps its settings and downloads there. The content
        // must be copied before the server is started on it.
        Device.Folder = Path.Combine(folder, "player");
        content = new(Delivered);
        server = new(Path.Combine(folder, "server"), "--content", Delivered, "--settled");
    }

    string Delivered => Path.Combine(folder, "delivery");

    [Fact]
    public void Only_what_changed_is_fetched_again()
    {
        var game = Start("UI_MessageBox");
        // A first start has megabytes to fetch; where a single table has changed, the question
        // speaks of kilobytes.
        Assert.Contains("MB", game.Text("UI_MessageBox/Content"));
        Agree(game);
        game.Wait(0.5);
        Shot(game, "progress");
        game.WaitFor("UI_Login2");
        Assert.Empty(UpdateManager.Instance.UpdateFileInfos);
        Shot(game, "title");
        game.Tap("UI_Login2/StartButton");
        game.WaitFor("UI_MainCity");
        Shot(game, "home");

        // The same folder is used again, so nothing is left to ask for.
        Start("UI_Login2");
        Assert.False(UIManager.IsOpen("UI_MessageBox"));

        // A single zero byte is read as a table without rows. That makes the new table easy to
        // tell from the old one.
        content.ChangeTable(Language, "giftshop.main.bin", [0]);
        game = Start("UI_MessageBox");
        Shot(game, "changed");
        // Just the changed table may be listed, or the player would fetch more than she needs.
        Assert.Equal(["Template/giftshop.main.bin"], UpdateManager.Instance.UpdateFileInfos.Select(file => file.Name));
        Agree(game);
        game.WaitFor("UI_Login2");
        Assert.Empty(GiftShopTemplate.All);
    }

    [Fact]
    public void What_lies_on_her_own_disk_comes_without_a_question()
    {
        var version = LocalGame.Shipped(Language) with { MappingURL = $"{server.Address}mapping.json", IsAtHome = true };
        // The title must be the first window: with the content at home, no question about a
        // download may come before it.
        _ = new PlayedGame(() => LocalGame.Launch(version, GameStart.Package, stepped: true), "UI_Login2");
        Assert.Empty(UpdateManager.Instance.UpdateFileInfos);
    }

    [Fact]
    public void Who_misses_a_file_of_the_server_hears_which()
    {
        var version = LocalGame.Shipped(Language) with { MappingURL = "http://127.0.0.1:9/mapping.json", IsAtHome = true, MissingFile = "/games/Hemline/game/Server" };
        var game = new PlayedGame(() => LocalGame.Launch(version, GameStart.Package, stepped: true), "UI_MessageBox");
        Assert.Contains("/games/Hemline/game/Server", game.Text("UI_MessageBox/Content"));
        Shot(game, "missing");
        // There is nothing to go on with, so agreeing to the message ends the game.
        Agree(game);
        game.Wait(1);
        Assert.True(Global.IsOver);
    }

    [Fact]
    public void Who_cant_be_known_again_hears_why_and_doesnt_play_as_somebody_else()
    {
        var (settings, pause) = (Path.Combine(Device.Folder, "settings.json"), Files.Pause);
        Files.Write(settings, """{"DeviceIdUniqueIdentifier":"4f"}"""u8.ToArray());
        // FileShare.None keeps the game from opening its own settings for as long as the block
        // lasts.
        using (new FileStream(settings, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            // The wait between two tries is left out, so the game gives up at once. The old one is
            // put back as soon as the message is there.
            Files.Pause = () => { };
            var game = Start("UI_MessageBox");
            Files.Pause = pause;
            Assert.Equal(Texts.Inner.FileHeld(settings), game.Text("UI_MessageBox/Content"));
            Shot(game, "held");
            Agree(game);
            game.Wait(1);
            Assert.True(Global.IsOver);
        }
        // Read after the hold has ended. The identity must be untouched, as a new one would make
        // her somebody else.
        Assert.Equal("""{"DeviceIdUniqueIdentifier":"4f"}""", File.ReadAllText(settings));
    }

    [Fact]
    public void Where_nothing_can_be_written_she_hears_so()
    {
        // Not even the owner of the machine makes a folder in a file.
        File.WriteAllBytes(Path.Combine(folder, "file"), []);
        // Replaces the folder from the constructor with one that can't exist.
        Device.Folder = Path.Combine(folder, "file", "player");
        var game = Start("UI_MessageBox");
        Assert.Equal(Texts.Inner.NothingIsKept(Device.Folder), game.Text("UI_MessageBox/Content"));
        Assert.Empty(Loop.Errors);
    }

    [Fact]
    public void A_plug_that_is_pulled_half_way_costs_nothing()
    {
        var game = Start("UI_MessageBox");
        // Kept as the measure for what is still to come after the break.
        var all = UpdateManager.Instance.GetUpdateFileSize();
        // However fast the others arrive, this one is still to come when the plug is pulled.
        var last = Path.Combine(Delivered, ContentFiles.Bundles, UpdateManager.Instance.UpdateFileInfos[^1].Md5);
        File.Move(last, last + ".late");
        Agree(game);
        game.Wait(0.7);
        server.Kill();
        // Back under its old name before the server returns, so the second download can be
        // complete.
        File.Move(last + ".late", last);
        game.WaitFor("UI_MessageBox");
        Shot(game, "unfinished");
        // Agreeing here leads on to the title with the download unfinished.
        Agree(game);
        game.WaitFor("UI_Login2");
        Shot(game, "title-unfinished");

        // The next time the rest is asked for, and comes.
        server.StartAgain();
        game = Start("UI_MessageBox");
        // Something must be left, but at most nine tenths: of 1,000 bytes up to 900. More would
        // mean that the files already fetched were lost.
        Assert.InRange(UpdateManager.Instance.GetUpdateFileSize(), 1UL, all * 9 / 10);
        Shot(game, "rest-of-it");
        Agree(game);
        game.WaitFor("UI_Login2");
        Assert.Empty(UpdateManager.Instance.UpdateFileInfos);
    }

    [Fact]
    public void A_spoilt_table_is_named_and_the_game_goes_on()
    {
        // Unlike the single zero, these bytes can't be read as a table. The game is launched on
        // this very content, so it meets them without a download.
        content.ChangeTable(Language, "giftshop.main.bin", [7, 7, 7]);
        var game = new PlayedGame(() => LocalGame.Launch(server.Address, Delivered, stepped: true, Language), "UI_MessageBox");
        Assert.Contains("giftshop.main.txt", game.Text("UI_MessageBox/Content"));
        Shot(game, "spoilt");
        Agree(game);
        game.WaitFor("UI_Login2");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_put_off_at_the_start_is_there_when_home_opens(bool hasArrived)
    {
        var game = StartBeforeAnUpdate(server);
        // In this case the files are on the disk before she taps, but the tables in memory are
        // still the old ones.
        if (hasArrived) game.Finish(UpdateManager.Instance.StartUpdate());

        game.Tap("UI_Login2/StartButton");
        if (!hasArrived) AgreeToTheSize(game);
        Shot(game, "rest");
        game.WaitFor("UI_MainCity");
        // Every table must be read by the time home opens, including those put off at the title.
        Assert.Equal(TableManager.Instance.CountOfAll, TableManager.Instance.Count);
        Assert.Empty(GiftShopTemplate.All);
        Assert.False(UIManager.IsOpen("UI_Updater"));
    }

    /// If she lets it come while her first morning begins, nobody asks again. Otherwise she is asked once it is over.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_newcomer_begins_her_morning_whether_the_rest_arrives_or_not(bool isWelcome)
    {
        // This server is started without the settled option, so its player begins with the choice
        // of a guide.
        using var town = new ServerProcess(Path.Combine(folder, "town"), "--content", Delivered);
        var game = StartBeforeAnUpdate(town);
        game.Tap("UI_Login2/StartButton");
        Assert.Contains("KB", game.Text("UI_MessageBox/Content"));
        Shot(game, "meanwhile");
        // Neither answer may keep her from the morning; it decides only whether the table changes
        // meanwhile.
        game.Tap(isWelcome ? "UI_MessageBox/BtnOK" : "UI_MessageBox/BtnCancel");
        game.WaitFor("UI_SelectGuideMode");
        game.Wait(3);
        // The three seconds give a welcome download time to finish. If she refused, the old rows
        // must still be there.
        Assert.Equal(isWelcome, GiftShopTemplate.All.Count == 0);

        // Home comes after that, if she has a heroine by then.
        var rest = LevelLauncher.FetchTheRest();
        // The question comes up while the fetch is under way, so it is answered before the fetch
        // is run to its end.
        if (!isWelcome) AgreeToTheSize(game);
        game.Finish(rest);
        Assert.Empty(GiftShopTemplate.All);
    }

    [Fact]
    public void Whoever_wants_no_download_after_her_first_morning_either_leaves_the_game()
    {
        var game = StartBeforeAnUpdate(server);
        game.Tap("UI_Login2/StartButton");
        game.WaitFor("UI_MessageBox");
        game.Tap("UI_MessageBox/BtnCancel");
        game.Wait(1);
        Assert.True(Global.IsOver);
        // She has refused the rest, so the old table must not have been replaced.
        Assert.NotEmpty(GiftShopTemplate.All);
    }

    /// At the title, while one table has just changed on the server.
    PlayedGame StartBeforeAnUpdate(ServerProcess town)
    {
        var game = new PlayedGame(() => LocalGame.Launch(town.Address, GameStart.Package, stepped: true, Language), "UI_MessageBox");
        Agree(game);
        game.WaitFor("UI_Login2");
        // Changed only after the title is reached, so the tables in memory are older than those on
        // the server.
        content.ChangeTable(Language, "giftshop.main.bin", [0]);
        // The mapping comes first, as the check compares with what it says. After both, the
        // manager knows of the change but has fetched nothing.
        game.Finish(UpdateManager.Instance.GetMappingInfo());
        game.Finish(UpdateManager.Instance.CheckUpdate());
        return game;
    }

    void AgreeToTheSize(PlayedGame game)
    {
        game.WaitFor("UI_MessageBox");
        Assert.Contains("KB", game.Text("UI_MessageBox/Content"));
        Shot(game, "ask-again");
        Agree(game);
    }

    /// Somebody has tidied up there, or the disk has lost it.
    [Fact]
    public void A_lost_list_costs_nothing()
    {
        var game = Start("UI_MessageBox");
        Agree(game);
        game.WaitFor("UI_Login2");
        var files = UpdateManager.Instance.Content.Downloaded.Count;
        File.Delete(Path.Combine(Device.Folder, "content", $"{Language}.txt"));

        // The title comes without a question and with as many files as before, so the list was
        // made again from what lies in the folder.
        game = Start("UI_Login2");
        Assert.Equal(files, UpdateManager.Instance.Content.Downloaded.Count);
        Assert.False(UIManager.IsOpen("UI_MessageBox"));

        // With all that it named, the next start fetches everything again.
        Directory.Delete(Path.Combine(Device.Folder, "content"), recursive: true);
        game = Start("UI_MessageBox");
        Agree(game);
        game.WaitFor("UI_Login2");
        Assert.Equal(files, UpdateManager.Instance.Content.Downloaded.Count);
        Assert.Empty(Loop.Errors);
    }

    [Fact]
    public void A_server_that_needs_a_newer_game_starts_it_again()
    {
        var game = Start("UI_MessageBox");
        Agree(game);
        game.WaitFor("UI_Login2");
        game.Tap("UI_Login2/StartButton");
        game.WaitFor("UI_MainCity");

        var newest = UpdateManager.Instance.ServerMapping!.ForceUpdateVersion;
        // The version that the game already knows asks for nothing; one higher must bring the
        // message.
        TickManager.ServerTickEvent.Fire(Tick(newest));
        game.Wait(1);
        Assert.False(UIManager.IsOpen("UI_MessageBox"));
        TickManager.ServerTickEvent.Fire(Tick(newest + 1));
        game.WaitFor("UI_MessageBox");
        Shot(game, "newer-game");
        game.Tap("UI_MessageBox/BtnOK");
        game.WaitFor("UI_Login2");

        static TickResponseData Tick(uint version) => new(3, (ulong)Clock.Now, default, 0, version);
    }

    /// Or she would read the old prices, and pay the new ones. She may agree before the server is back.
    [Theory, InlineData(false), InlineData(true)]
    public void Who_plays_on_while_other_content_is_put_in_place_is_asked_to_fetch_it(bool isTooEarly)
    {
        // All content is at hand, so a later question can only come from what changes while she
        // plays.
        var game = new PlayedGame(() => LocalGame.Launch(server.Address, GameStart.Delivery, stepped: true, Language), "UI_Login2");
        game.Tap("UI_Login2/StartButton");
        game.WaitFor("UI_MainCity");
        server.Kill();
        server.StartAgain();
        // The server has come back with the same content, and a mere restart must not disturb her.
        game.Wait(8);
        Assert.False(UIManager.IsOpen("UI_MessageBox"));

        server.Kill();
        content.ChangeTable(Language, "giftshop.main.bin", [0]);
        server.StartAgain();
        game.WaitFor("UI_MessageBox");
        Assert.Equal(Texts.Common.ForceUpdateContent, game.Text("UI_MessageBox/Content"));
        if (isTooEarly)
        {
            // She agrees while the server is away, so the game returns to the title with its old
            // content.
            server.Kill();
            game.Tap("UI_MessageBox/BtnOK");
            Agree(game);
            game.WaitFor("UI_Login2");
            // The title has looked for its notices.
            Agree(game);
            server.StartAgain();
            // The first answer has changed nothing, so the same question must return once the
            // server can be reached.
            game.Tap("UI_Login2/StartButton");
            game.WaitFor("UI_MessageBox");
            Assert.Equal(Texts.Common.ForceUpdateContent, game.Text("UI_MessageBox/Content"));
        }
        game.Tap("UI_MessageBox/BtnOK");
        // The first message leads out of the game, and this one agrees to the download itself.
        Agree(game);
        game.WaitFor("UI_Login2");
        Assert.Empty(GiftShopTemplate.All);
        game.Tap("UI_Login2/StartButton");
        game.WaitFor("UI_MainCity");
        // As long as before the change: with the new content in place she must not be asked again.
        game.Wait(8);
        Assert.False(UIManager.IsOpen("UI_MessageBox"));
    }

    /// On Windows a scanner may look at it just then.
    [Fact]
    public void A_server_knows_its_content_although_somebody_holds_a_list_of_it()
    {
        // The version is taken while the list is still free, to have something to compare with.
        var (pause, version) = (Files.Pause, GameServer.Mapping.VersionOf(Delivered));
        using var hold = new FileStream(Path.Combine(ContentFiles.TablesOf(Delivered, "ja"), ContentFiles.TableList), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // The first wait between two tries lets go of the file, so the next try succeeds. Without
        // a second try the held file would stop the reading.
        Files.Pause = hold.Dispose;
        try
        {
            Assert.Equal(version, GameServer.Mapping.VersionOf(Delivered));
        }
        finally
        {
            // The wait is shared by all tests, so it is put back even if the check fails.
            Files.Pause = pause;
        }
    }

    [Fact]
    public void Without_a_line_the_game_starts_with_what_it_has()
    {
        server.Kill();
        var game = Start("UI_MessageBox");
        Shot(game, "away");
        Agree(game);
        game.WaitFor("UI_Login2");
        // The rows come from the package, since the server was gone before the first launch.
        Assert.NotEmpty(GiftShopTemplate.All);
        game.Wait(3);
        Shot(game, "title-away");
    }

    [Theory]
    [InlineData("{ \"MappingURL\": \"the old laptop\", \"Version\": \"1.0\", \"ResType\": 1 }", "the old laptop")]
    [InlineData("{ \"MappingURL\": \"http://192.168.0.7:5080/mapping.json }", "")]
    [InlineData("{}", "")]
    public void A_slip_in_the_file_that_names_the_server_locks_nobody_out(string text, string address)
    {
        var file = Path.Combine(folder, "server.txt");
        File.WriteAllText(file, text);
        // The second text isn't valid JSON and the third names nothing. Both must still give
        // version 1.0 with the language added.
        var version = ServerInfo.Read(file, Language);
        Assert.Equal((address, $"1.0-{Language}"), (version.MappingURL, version.Version));
        // Only the first case is played on, with an address that leads nowhere.
        if (address == "") return;

        var game = new PlayedGame(() => LocalGame.Launch(version, GameStart.Package, stepped: true), "UI_MessageBox");
        Agree(game);
        game.WaitFor("UI_Login2");
        game.Wait(1);
        // A second message may or may not have come by now, and would cover the button.
        if (UIManager.IsOpen("UI_MessageBox")) Agree(game);
        game.Tap("UI_Login2/StartButton");
        // She stays at the title and reads that there is no connection, instead of meeting an
        // error.
        Assert.Equal(Texts.Common.LinkErrorTips, game.Text("UI_RollMessage/First/Text"));
        Assert.Empty(Loop.Errors);
    }

    [Fact]
    public void A_repair_finds_what_is_damaged()
    {
        var game = Start("UI_MessageBox");
        Agree(game);
        game.WaitFor("UI_Login2");
        var damaged = UpdateManager.Instance.Content.Downloaded.Values.First();
        var file = UpdateManager.Instance.Content.PathOf(damaged);
        // The length stays the same, so only a look at the contents can find the damage.
        File.WriteAllBytes(file, new byte[damaged.Length]);

        UI_LoadingOptions.Open();
        game.WaitFor("UI_LoadingOptions");
        game.Tap("UI_LoadingOptions/BtnRepair");
        Shot(game, "repair");
        game.Tap("UI_LoadingOptions/BtnRepairRes");
        game.WaitFor("UI_MessageBox");
        // The repair must name this one file and leave the sound ones alone.
        Assert.Equal([damaged], UpdateManager.Instance.UpdateFileInfos);
        Agree(game);
        game.WaitFor("UI_Login2");
        Assert.Equal(damaged.Md5, ContentFiles.Md5(File.ReadAllBytes(file)));
    }

    [Fact]
    public void The_title_waits_for_whoever_reads_on_the_first_screen()
    {
        var game = new PlayedGame(() => LocalGame.Launch(server.Address, GameStart.Delivery, stepped: true, Language), "UI_LoadingOptions");
        game.Tap("UI_LoadingOptions/BtnRepair");
        // Time enough for the title to come if nothing held it back.
        game.Wait(5);
        Assert.False(UIManager.IsOpen("UI_Login2"));
        game.Tap("UI_LoadingOptions/BtnCloseRepairPanel");
        game.WaitFor("UI_Login2");
    }

    [Fact]
    public void What_changes_on_the_server_reaches_the_running_game()
    {
        var game = new PlayedGame(() => LocalGame.Launch(server.Address, GameStart.Delivery, stepped: true, Language), "UI_Login2");
        Assert.NotEmpty(GiftShopTemplate.All);

        content.ChangeTable(Language, "giftshop.main.bin", [0]);
        // The server's content changes while the game runs, and three seconds later the table must
        // be new without a restart.
        GameStart.ReadContent();
        game.Wait(3);
        Assert.Empty(GiftShopTemplate.All);
    }

    [Fact]
    public void A_picture_from_a_server_is_kept_for_the_time_without_a_line()
    {
        var game = new PlayedGame(() => LocalGame.Launch(server.Address, GameStart.Delivery, stepped: true, Language), "UI_Login2");
        using var drawn = new SKBitmap(30, 20);
        Files.Write(Path.Combine(Delivered, "TimeImage", "rose.jpg"), drawn.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray());
        var address = $"{server.Address}content/en/TimeImage/rose.jpg";
        // The width of 30 shows that the drawn picture has come, and not some substitute.
        Assert.Equal(30, Load().Image.Width);

        server.Kill();
        // A new launch with the server gone: the picture can now come only from what was kept on
        // the disk.
        game = Start("UI_MessageBox");
        Assert.Equal(30, Load().Image.Width);

        // Get returns null until the picture has arrived, so the game is moved on in small steps
        // between the tries.
        LoadedPicture Load()
        {
            while (Pictures.Get(address) == null) game.Wait(0.1);
            return Pictures.Get(address)!;
        }
    }

    [Fact]
    public void The_title_tells_first_what_is_to_be_known()
    {
        using var drawn = new SKBitmap(888, 1200);
        drawn.Erase(SKColors.Pink);
        Files.Write(Path.Combine(Delivered, Language, "pages", "rose.jpg"), drawn.Encode(SKEncodedImageFormat.Jpeg, 90).ToArray());

        // One is over, one is switched off, and two can't be read: nobody knows when the last one would keep players out.
        WriteNotices("1,0,1,1600000000,9999999999,pages/rose.jpg", "2,0,1,1600000000,1600000001,pages/old.jpg", "3,0,0,1600000000,9999999999,pages/off.jpg", "what?", "4,0,1,1600000000,9999999999,pages/rose.jpg", "5,1,1,soon,9999999999,pages/mending.jpg");
        var game = Title();
        Shot(game, "notice");
        // Rows 1 and 4 are left to be shown, which makes two notices to close before the other
        // buttons are tapped.
        game.Tap("UI_Login2/LoginPopCloseBtn");
        game.Wait(1);
        game.Tap("UI_Login2/LoginPopCloseBtn");
        game.Wait(1);
        game.Tap("UI_Login2/ContractBtn");
        game.WaitFor("UI_Statute");
        Shot(game, "terms");
        Assert.NotEqual("", game.Text("UI_Statute/DetailText"));
        game.Tap("UI_Statute/BtnClose");
        game.Tap("UI_Login2/StartButton");
        game.WaitFor("UI_MainCity");

        // Mending begins: whoever plays is told and led out, and nobody gets in.
        WriteNotices("1,0,1,1600000000,9999999999,pages/rose.jpg", "2,1,1,1600000000,9999999999,pages/mending.jpg");
        game.WaitFor("UI_MessageBox");
        game.Tap("UI_MessageBox/BtnOK");
        game.WaitFor("UI_Login2");
        game.Wait(1);
        Shot(game, "mending");
        // This notice can't be closed, and the start button can't be tapped behind it.
        Assert.False(game.Sees("UI_Login2/LoginPopCloseBtn"));
        Assert.Throws<PlayError>(() => game.Tap("UI_Login2/StartButton"));
        // The server refuses as well, so the closed door doesn't depend on the title alone.
        Assert.Throws<Refused>(() => game.Finish(GuideManager.Instance.CheckAndSetPlayerInit()));

        // The heading gives the order of the columns that every row above follows.
        void WriteNotices(params string[] rows) => Files.Write(Path.Combine(Delivered, Language, "pages", "notices.csv"),
            Encoding.UTF8.GetBytes("ID,Type,IsEnable,StartTime,EndTime,ImgPath\n" + string.Join('\n', rows)));

        PlayedGame Title()
        {
            var game = new PlayedGame(() => LocalGame.Launch(server.Address, GameStart.Delivery, stepped: true, Language), "UI_Login2");
            // The notices arrive after the title has opened, so it is given a second.
            game.Wait(1);
            return game;
        }
    }

    PlayedGame Start(string firstWindow) =>
        new(() => LocalGame.Launch(server.Address, GameStart.Package, stepped: true, Language), firstWindow);

    /// <summary>
    /// Waits first, because a tap on a window that isn't open yet would fail.
    /// </summary>
    static void Agree(PlayedGame game)
    {
        game.WaitFor("UI_MessageBox");
        game.Tap("UI_MessageBox/BtnOK");
    }

    /// <summary>
    /// A computed property, so tests and file names follow the language that the run was started
    /// with.
    /// </summary>
    static string Language => Environment.GetEnvironmentVariable("HEMLINE_LANGUAGE") ?? "en";

    /// To be looked at, if somebody says where.
    void Shot(PlayedGame game, string name)
    {
        game.Shot(Path.Combine(Environment.GetEnvironmentVariable("HEMLINE_SHOTS") ?? folder, $"start-{name}-{Language}.png"));
        // Whatever is drawn by now has come with the game.
        Assert.Empty(Loop.Errors);
    }

    /// <summary>
    /// The server goes first, as it works in the folder that is deleted at the end.
    /// </summary>
    public void Dispose()
    {
        server.Dispose();
        // What the game has still to keep there is waited for.
        PlayerPrefsEX.Open(Path.Combine(folder, "nobody"));
        Directory.Delete(folder, recursive: true);
    }
}
