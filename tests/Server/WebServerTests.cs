using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;
using SkiaSharp;

namespace Hemline.Tests;

/// The server as others on the network meet it.
public sealed class WebServerTests : IDisposable
{
    const string Form = "application/x-www-form-urlencoded";

    readonly string folder = Scratch.Folder();
    readonly ServerProcess server;

    static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    public WebServerTests()
    {
        TableManager.Instance.Use(new ContentStore(GameStart.Delivery, "en"));
        server = new(folder);
    }

    [Fact]
    public async Task Broken_forms_are_refused_and_nobody_waits_for_that()
    {
        using var http = new HttpClient(SafeAddress.Way()) { BaseAddress = server.Address };
        (string Type, string Body)[] broken =
        [
            (Form, "method=%00"),
            ("multipart/form-data", "method=tick"),
            (Form, string.Join('&', Enumerable.Range(0, 5_000).Select(field => $"f{field}=1"))),
            (Form, "method=" + new string('W', 5_000_000)),
            ($"{Form}; charset=klingon", "method=tick"),
            ($"{Form}; charset=utf-7", "method=tick"),
            ("text/plain", "method=tick"),
        ];
        foreach (var address in new[] { "api/game/", "upload/head" })
            foreach (var (type, body) in broken)
            {
                using var content = new ByteArrayContent(Encoding.UTF8.GetBytes(body));
                content.Headers.TryAddWithoutValidation("Content-Type", type);
                using var answer = await http.PostAsync(address, content);
                Assert.True(answer.StatusCode < HttpStatusCode.InternalServerError, $"{address} {type}: {answer.StatusCode}");
            }
        using var ended = new FormUrlEncodedContent([new("openid", "mabel\0")]);
        Assert.Equal(HttpStatusCode.BadRequest, (await http.PostAsync("api/user/", ended)).StatusCode);
    }

    /// Anybody can write one, without the key.
    [Fact]
    public async Task A_letter_that_breaks_off_or_is_too_long_leaves_nothing_behind()
    {
        using var asked = Start("--data", Scratch.Folder(), "--content", GameStart.Delivery, "--key", House.PrivateKey, "--until-input-ends");
        using var http = new HttpClient(SafeAddress.Way()) { BaseAddress = new(asked.StandardOutput.ReadLine()!) };

        using (var line = new TcpClient(http.BaseAddress.Host, http.BaseAddress.Port))
        {
            line.Client.Send(Encoding.ASCII.GetBytes($"POST /api/game/ HTTP/1.1\r\nHost: localhost\r\nContent-Type: {Form}\r\nContent-Length: 20\r\n\r\nmethod="));
            // By then the server waits for the rest.
            await http.GetStringAsync("mapping.json");
        }
        using var answer = await http.PostAsync("api/game/", new StringContent($"method={new('W', 1_000_000)}&to={new('W', 1_000_000)}", Encoding.UTF8, Form));
        Assert.Equal(HttpStatusCode.BadRequest, answer.StatusCode);

        asked.StandardInput.Close();
        Assert.Equal("", asked.StandardOutput.ReadToEnd() + asked.StandardError.ReadToEnd());
    }

    [Fact]
    public void It_ends_when_the_system_asks_it_to()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Nobody asks there");
        using var asking = Process.Start("sh", ["-c", $"kill -TERM {server.Process.Id}"]);
        Assert.True(server.Process.WaitForExit(TimeSpan.FromMinutes(2)));
        Assert.Equal(0, server.Process.ExitCode);
    }

    /// A page in the player's browser reaches it by a name of its own that leads to this machine.
    [Theory]
    [InlineData("localhost", HttpStatusCode.OK)]
    [InlineData("pages.example", HttpStatusCode.BadRequest)]
    public async Task The_games_own_server_answers_no_strangers_name(string host, HttpStatusCode status)
    {
        using var http = new HttpClient(SafeAddress.Way());
        using var question = new HttpRequestMessage(HttpMethod.Get, $"{server.Address}mapping.json") { Headers = { Host = host } };
        using var answer = await http.SendAsync(question);
        Assert.Equal(status, answer.StatusCode);
    }

    /// Whoever knows it could pretend to be anybody's game.
    [Theory]
    [InlineData("")]
    [InlineData("a-proof-key-of-32-characters-000")]
    public void A_server_for_the_network_starts_with_no_key_that_everybody_knows(string key) => AssertRefuses("key", key, "--network");

    [Theory]
    [InlineData("")]
    [InlineData("postgres://hemline:secret@10.0.0.2/hemline")]
    [InlineData("Host=10.0.0.2;Password=secret;Timeout=secret")]
    public void What_is_no_address_of_a_database_is_said_without_its_password(string address) =>
        Assert.DoesNotContain("secret", AssertRefuses("database", address));

    string AssertRefuses(string option, string text, params string[] others)
    {
        var file = Path.Combine(folder, $"{option}.txt");
        File.WriteAllText(file, text);
        using var refused = Start(["--data", folder, "--content", GameStart.Delivery, $"--{option}", file, .. others, "--until-input-ends"]);
        refused.StandardInput.Close();
        var errors = refused.StandardError.ReadToEnd();
        Assert.Contains("doesn't start", errors);
        Assert.Contains(file, errors);
        refused.WaitForExit();
        Assert.Equal(1, refused.ExitCode);
        return errors;
    }

    static Process Start(params string[] options) => Process.Start(new ProcessStartInfo("dotnet", [HouseProcess.PathOf("Server.dll"), .. options])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
        RedirectStandardError = true,
    })!;

    [Fact]
    public async Task From_one_address_come_only_so_many_new_players_an_hour()
    {
        long hour;
        List<int> answers = [];
        do
        {
            answers.Clear();
            hour = Now / 3600;
            using var small = new ServerProcess(Scratch.Folder(), "--newcomers", "2");
            foreach (var device in new[] { "mabel", "odile", "wren", "mabel" })
                answers.Add(Answers.Read<LoginResponseData_Player>(await new SignedLine(small.Send, LocalGame.PrivateKey, device)
                    .Send(new Request("user", "get") { IsBeforeLogin = true }, "1", Now)).Status);
        }
        // In the next one, others may come.
        while (Now / 3600 != hour);
        Assert.Equal([0, 0, ErrorCode.TooManyNewcomers, 0], answers);
    }

    /// Each game asks for the entry of its own version, and compares what that names.
    [Fact]
    public async Task An_earlier_game_hears_that_there_is_a_new_one_and_where()
    {
        using var http = new HttpClient(SafeAddress.Way());
        var mapping = JsonSerializer.Deserialize<Dictionary<string, ServerMapping>>(await http.GetStringAsync($"{server.Address}mapping.json"))!;
        foreach (var language in new[] { "en", "ja" })
        {
            var entry = mapping[$"{ServerInfo.EarlierVersions[^1]}-{language}"];
            Assert.Equal([ServerInfo.AppVersion], entry.AppVersion);
            Assert.NotEqual("", await http.GetStringAsync(entry.AndroidAppDownloadURL));
        }
    }

    /// A publisher's pages show what is sold, and lead back to ours.
    [Fact]
    public async Task Other_pages_find_a_picture_of_all_that_is_sold_and_where_to_go_when_it_is_paid()
    {
        using var http = new HttpClient(SafeAddress.Way());
        var mapping = JsonSerializer.Deserialize<Dictionary<string, ServerMapping>>(await http.GetStringAsync($"{server.Address}mapping.json"))!;
        foreach (var (language, thanks) in new[] { ("en", "Thank you"), ("ja", "ありがとう") })
        {
            var entry = mapping[$"{ServerInfo.AppVersion}-{language}"];
            foreach (var product in StoreTemplate.All)
                using (var picture = SKBitmap.Decode(await http.GetByteArrayAsync(entry.ProductIconURL + product.ItemIconUrl))) Assert.NotNull(picture);
            Assert.Contains(thanks, await http.GetStringAsync($"{server.Address}content/{language}/pages/paid.txt"));
        }
    }

    [Fact]
    public async Task Of_a_players_pictures_only_the_last_is_kept()
    {
        var line = new SignedLine(server.Send, LocalGame.PrivateKey, "mabel");
        await SignIn(line);
        foreach (var colour in new[] { SKColors.Pink, SKColors.Teal, SKColors.Teal })
        {
            await Hang(line, colour);
            Assert.Single(Directory.GetFiles(Path.Combine(folder, "heads"), "*", SearchOption.AllDirectories));
            Assert.Single(Directory.GetDirectories(Path.Combine(folder, "heads")));
        }
    }

    [Fact]
    public async Task Of_several_pictures_at_once_hers_is_the_one_that_hangs()
    {
        var line = new SignedLine(server.Send, LocalGame.PrivateKey, "mabel");
        await SignIn(line);
        for (var tries = 0; tries < 5; tries++)
        {
            var answers = await Task.WhenAll(Enumerable.Range(0, 12).Select(i => Hang(line, i % 2 == 0 ? SKColors.Pink : SKColors.Teal)));
            Assert.All(answers, answer => Assert.Contains("\"status\":0", answer));
            var hers = await SignIn(line);
            Assert.Equal([$"{hers.openid}.jpg"], Directory.GetFiles(Path.Combine(folder, "heads", hers.headserver.hashkey)).Select(Path.GetFileName));
            Assert.Single(Directory.GetDirectories(Path.Combine(folder, "heads")));
        }
    }

    static async Task<LoginResponseData_Player> SignIn(SignedLine line)
    {
        var login = Answers.Read<LoginResponseData_Player>(await line.Send(new Request("user", "get") { IsBeforeLogin = true }, "1", Now)).Data;
        (line.Account, line.Nonce) = (login.accountid, login.noncestr);
        return login;
    }

    Task<string> Hang(SignedLine line, SKColor colour)
    {
        using var drawn = new SKBitmap(30, 20);
        drawn.Erase(colour);
        return HttpPost.Upload($"{server.Address}upload/head", line.SignUpload(), drawn.Encode(SKEncodedImageFormat.Png, 100).ToArray());
    }

    public void Dispose() => server.Dispose();
}
