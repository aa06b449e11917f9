using System.Diagnostics;

namespace Hemline.Bench;

/// Games that are killed while they fetch new content. Whatever the moment, what is left must be whole: all of the old or all of the new.
public static class Updates
{
    const int ChangedEachTime = 150;

    static readonly string folder = Directory.CreateTempSubdirectory("hemline-").FullName;

    static string Delivered => Path.Combine(folder, "delivery");
    static string Player => Path.Combine(folder, "player");

    public static int Kill(int times)
    {
        var content = new CopiedContent(Delivered);
        using var server = new ServerProcess(Path.Combine(folder, "server"), "--content", Delivered);
        var (luck, killed, finished, broken) = (new Random(1), 0, 0, 0);
        var longestLife = TimeToTheTitle(server.Address);
        content.ChangeBundles(ChangedEachTime, luck);
        while (killed < times)
        {
            using var game = StartGame(server.Address);
            // The runtime needs a moment before anything of the game happens.
            var isDone = game.WaitForExit(TimeSpan.FromMilliseconds(200 + luck.Next(longestLife)));
            if (!isDone) game.Kill();
            game.WaitForExit();
            if (!IsWhole()) broken++;
            if (isDone)
            {
                finished++;
                content.ChangeBundles(ChangedEachTime, luck);
            }
            else killed++;
        }

        var clock = Stopwatch.StartNew();
        using var last = StartGame(server.Address);
        var works = last.WaitForExit(TimeSpan.FromSeconds(60)) && last.ExitCode == 0 && IsWhole();
        Console.WriteLine($"{killed} games killed on their way, {finished} reached the title; {broken} left something broken");
        Console.WriteLine($"the last one {(works ? $"stood at the title after {clock.Elapsed.TotalSeconds:F1} s" : "never reached the title")}");
        Directory.Delete(folder, recursive: true);
        return works && broken == 0 && finished > 0 ? 0 : 1;
    }

    /// On a busy machine games take longer, and must live longer.
    static int TimeToTheTitle(Uri server)
    {
        var clock = Stopwatch.StartNew();
        using var game = StartGame(server);
        game.WaitForExit();
        return (int)(clock.ElapsedMilliseconds * 1.2);
    }

    static Process StartGame(Uri server) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(Updates).Assembly.Location, "start", server.ToString(), Player]))!;

    /// The other end: a game without a screen, whose player says yes to everything until she sees the title.
    public static int Start(string server, string device)
    {
        Device.Folder = device;
        var post = new HttpPost(new(server));
        var version = new ServerInfo($"{server}mapping.json", ServerInfo.VersionFor("en"), ResourceType.High);
        GameStart.Launch(new KelbraService(new SignedLine(post.Send, LocalGame.PrivateKey, device: "")), version, GameStart.Package, stepped: false);
        for (var last = Stopwatch.GetTimestamp(); !UIManager.IsOpen(nameof(UI_Login2)); Thread.Sleep(4))
        {
            var now = Stopwatch.GetTimestamp();
            Loop.Frame(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
            if (UIManager.GetUI<UI_MessageBox>() is { } box) box.Root?.Find("BtnOK")?.Click?.Invoke();
        }
        return Loop.Errors.Count;
    }

    /// Every listed file is there and what the list says, every table can be read, and every picture has its sheet.
    static bool IsWhole()
    {
        var content = new ContentStore(GameStart.Package, "en", Path.Combine(Player, "content"));
        TableManager.Instance.Use(content);
        TableManager.Instance.ReadAll();
        return !content.IsIncomplete
            && content.Downloaded.Values.All(file => ContentFiles.Md5(File.ReadAllBytes(content.PathOf(file))) == file.Md5)
            && TableManager.Instance.Unreadable.IsEmpty
            && (content.Downloaded.Count == 0 || PictureTemplate.All.All(picture => File.Exists(content.FileOf(picture.Sheet))));
    }
}
