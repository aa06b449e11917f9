using System.Text;

namespace Hemline.Tests;

/// The game as a player starts it: with little more than its title, beside a content server that has the rest.
public sealed class StartTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("hemline-").FullName;
    readonly ServerProcess server;

    public StartTests()
    {
        Device.Folder = Path.Combine(folder, "player");
        CopyFolder(GameStart.Delivery, Delivered);
        server = new(Path.Combine(folder, "server"), "--content", Delivered);
    }

    string Delivered => Path.Combine(folder, "delivery");

    [Fact]
    public void Only_what_changed_is_fetched_again()
    {
        var game = Start("UI_MessageBox");
        Assert.Contains("MB", game.Text("UI_MessageBox/Content"));
        game.Tap("UI_MessageBox/BtnOK");
        game.Wait(0.5);
        Shot(game, "progress");
        game.WaitFor("UI_Login2");
        Assert.Empty(UpdateManager.Instance.UpdateFileInfos);
        Shot(game, "title");
        game.Tap("UI_Login2/StartButton");
        game.WaitFor("UI_MainCity");
        Shot(game, "home");

        Start("UI_Login2");
        Assert.False(UIManager.IsOpen("UI_MessageBox"));

        Change($"{Language}/Template", "gift.bin", [0]);
        game = Start("UI_MessageBox");
        Shot(game, "changed");
        Assert.Equal(["Template/gift.bin"], UpdateManager.Instance.UpdateFileInfos.Select(file => file.Name));
        game.Tap("UI_MessageBox/BtnOK");
        game.WaitFor("UI_Login2");
        Assert.Empty(GiftTemplate.All);
    }

    [Fact]
    public void Without_a_line_the_game_starts_with_what_it_has()
    {
        server.Kill();
        var game = Start("UI_MessageBox");
        Shot(game, "away");
        game.Tap("UI_MessageBox/BtnOK");
        game.WaitFor("UI_Login2");
        Assert.NotEmpty(GiftTemplate.All);
    }

    PlayedGame Start(string firstWindow) =>
        new(() => LocalGame.Launch(server.Address, GameStart.Package, stepped: true, Language), firstWindow);

    static string Language => Environment.GetEnvironmentVariable("HEMLINE_LANGUAGE") ?? "en";

    /// To be looked at, if somebody says where.
    static void Shot(PlayedGame game, string name)
    {
        if (Environment.GetEnvironmentVariable("HEMLINE_SHOTS") is { } shots) game.Shot(Path.Combine(shots, $"start-{name}-{Language}.png"));
    }

    /// As the content builder does: the file, then the list.
    void Change(string where, string name, byte[] file)
    {
        var list = Path.Combine(Delivered, where, ContentFiles.TableList);
        var files = Md5List.Read(File.ReadAllText(list));
        files[name] = new(name, ContentFiles.Md5(file), file.Length);
        Files.Write(Path.Combine(Delivered, where, name), file);
        Files.Write(list, Encoding.UTF8.GetBytes(Md5List.Write(files.Values)));
    }

    static void CopyFolder(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
    }

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
