using System.Diagnostics;
using System.Text.Json.Nodes;
using Hemline.GameServer;

namespace Hemline.Tests;

public class DeveloperServerTests : PlayedServer
{
    const int Tin = 202001;

    /// Only one that was started for them listens, and from the network only to who is listed there.
    [Theory]
    [InlineData(true, false, "", true)]
    [InlineData(false, false, "mabel", false)]
    [InlineData(true, true, "", false)]
    [InlineData(true, true, "odile", false)]
    [InlineData(true, true, "odile mabel", true)]
    public async Task Players_get_nothing_from_the_developers_tools(bool isForDevelopers, bool isForNetwork, string listed, bool isServed)
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        var options = TestServer.Current.Options with { IsForDevelopers = isForDevelopers, IsForNetwork = isForNetwork };
        File.WriteAllLines(Path.Combine(options.Data, "developers.txt"), listed.Split(' ').Select(name => name == "mabel" ? mabel.Id : odile.Id));
        var server = new CallServer(TestServer.Current.Database, options);

        var answer = await server.Answer(mabel.Line.Sign(new Request("developer", "clock").With("seconds", 60), "9", (long)Now));
        Assert.Equal(isServed ? 0 : ErrorCode.UnknownMethod, (int)JsonNode.Parse(answer)!["status"]!);
    }

    [Fact]
    public void What_is_lent_for_a_while_goes_by_itself()
    {
        var mabel = SignIn("mabel");
        var before = mabel.Count(Tin);
        mabel.Developer.additem(Tin, 5, keeptime: 60);
        Assert.Equal(before + 5, mabel.Count(Tin));
        Wait(61);
        Assert.Equal(before, mabel.Count(Tin));
    }

    /// Such a letter would keep all others in the box, too.
    [Theory]
    [InlineData("202001,0")]
    [InlineData("202001,1;4,1")]
    public void A_letter_holds_only_what_can_be_taken_out(string attachment)
    {
        var mabel = SignIn("mabel");
        Refusal(() => mabel.Developer.addgift("Tea", attachment, GiftTypeEnum.GIFT_SYSTEM));
        Assert.Equal(0, mabel.Gift.getcount().system_count);
    }

    /// What the compiler gets says it, without a build of half a minute.
    [Theory]
    [InlineData("Debug", true)]
    [InlineData("Release", false)]
    public void The_tools_are_in_no_players_build(string configuration, bool areThere)
    {
        var project = Path.Combine(GameStart.Sources, "Game.csproj");
        using var build = Process.Start(new ProcessStartInfo("dotnet", ["msbuild", project, $"-p:Configuration={configuration}", "-getItem:Compile,AdditionalFiles"]) { RedirectStandardOutput = true })!;
        var files = build.StandardOutput.ReadToEnd().Replace("\\\\", "/");
        Assert.Contains("UI_MainCity.xml", files);
        Assert.Equal(areThere, files.Contains("Developer/UI_Debug"));
    }
}
