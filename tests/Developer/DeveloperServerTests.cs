/*
 * Checks the developers' tools and the rules around them: who is served, what they do with items
 * and letters, and which build contains them. The tests of access and time make a CallServer of
 * their own, with changed options over the test server's database, and send it signed calls
 * through Ask. Those of items and letters use the calls of a signed-in TestPlayer, and the last
 * one only questions the project file.
 */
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
        // The file holds one id on each line, not names, so both players must have signed in
        // before it is written.
        File.WriteAllLines(Path.Combine(options.Data, "developers.txt"), listed.Split(' ').Select(name => name == "mabel" ? mabel.Id : odile.Id));
        var server = new CallServer(TestServer.Current.Database, options);

        // For the network there is only the true time.
        var now = isForNetwork ? DateTimeOffset.UtcNow.ToUnixTimeSeconds() : (long)Now;
        // Who isn't served hears that there is no such method, not that it is forbidden.
        Assert.Equal(isServed ? 0 : ErrorCode.UnknownMethod, await Ask(server, mabel, new Request("developer", "clock").With("seconds", 60), now));
    }

    /// Otherwise one fast clock would lock all others out.
    [Fact]
    public async Task On_the_network_nobodys_clock_moves_the_others_time()
    {
        const int Month = 30 * 86_400;
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        var server = new CallServer(TestServer.Current.Database, TestServer.Current.Options with { IsForNetwork = true });
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        // If the server took its time from this call, the next one, with the true time, would be a
        // month behind and refused as well.
        Assert.Equal(ErrorCode.TooOld, await Ask(server, mabel, new("gift", "getcount"), now + Month));
        Assert.Equal(0, await Ask(server, odile, new("gift", "getcount"), now));
    }

    /// <summary>
    /// Signs the call by hand, so that a test can choose both the server and the time it claims;
    /// the answer's status is 0 on success.
    /// </summary>
    static async Task<int> Ask(CallServer server, TestPlayer player, Request call, long time) =>
        (int)JsonNode.Parse(await server.Answer(player.Line.Sign(call, "9", time)))!["status"]!;

    [Fact]
    public void What_is_lent_for_a_while_goes_by_itself()
    {
        var mabel = SignIn("mabel");
        var before = mabel.Count(Tin);
        mabel.Developer.additem(Tin, 5, keeptime: 60);
        Assert.Equal(before + 5, mabel.Count(Tin));
        // One second more than the 60 for which it was lent.
        Wait(61);
        Assert.Equal(before, mabel.Count(Tin));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-5)]
    [InlineData(int.MaxValue)]
    public void A_wrong_number_is_refused_by_name(int count)
    {
        var mabel = SignIn("mabel");
        // The count is checked at both entrances: as a number of its own, and within the
        // "item,count" text of a letter.
        Assert.Equal(ErrorCode.NoSuchCount, Refusal(() => mabel.Developer.additem(Tin, count)));
        Assert.Equal(ErrorCode.NoSuchCount, Refusal(() => mabel.Developer.addgift("Tea", $"{Tin},{count}", GiftTypeEnum.GIFT_SYSTEM)));
    }

    /// Such a letter would keep all others in the box, too.
    [Fact]
    public void A_letter_holds_only_what_can_be_taken_out()
    {
        var mabel = SignIn("mabel");
        Assert.Equal(ErrorCode.NoSuchItem, Refusal(() => mabel.Developer.addgift("Tea", $"{Tin},1;4,1", GiftTypeEnum.GIFT_SYSTEM)));
        // The first half of the attachment was good, yet no letter came: it is refused as a whole.
        Assert.Equal(0, mabel.Gift.getcount().system_count);
    }

    /// It is counted, and lies in nobody else's place.
    [Fact]
    public void The_familys_letters_have_a_place_of_their_own()
    {
        var mabel = SignIn("mabel");
        mabel.Developer.addgift("Tea", $"{Tin},2", GiftTypeEnum.GIFT_FAMILY);
        Assert.Equal(new(0, 0, 1), mabel.Gift.getcount());
        Assert.Empty(mabel.Gift.getlist(4, 1, GiftTypeEnum.GIFT_SYSTEM).data);
        Assert.Single(mabel.Gift.getlist(4, 1, GiftTypeEnum.GIFT_FAMILY).data);
        // The answer carries the new counts, so the family's falls from 1 to 0.
        Assert.Equal(new(0, 0, 0), mabel.Gift.getattachment([0], GiftTypeEnum.GIFT_FAMILY).gift_count);
    }

    /// What the compiler gets says it, without a build of half a minute.
    [Theory]
    [InlineData("Debug", true)]
    [InlineData("Release", false)]
    public void The_tools_are_in_no_players_build(string configuration, bool areThere)
    {
        var project = Path.Combine(GameStart.Sources, "Game.csproj");
        // With -getItem msbuild only evaluates the project and prints the items as JSON, where a
        // backslash is written twice; hence the replacement on the next line.
        using var build = Process.Start(new ProcessStartInfo("dotnet", ["msbuild", project, $"-p:Configuration={configuration}", "-getItem:Compile,AdditionalFiles"]) { RedirectStandardOutput = true })!;
        var files = build.StandardOutput.ReadToEnd().Replace("\\\\", "/");
        // Without this, an empty output would pass for a build without the tools.
        Assert.Contains("UI_MainCity.xml", files);
        Assert.Equal(areThere, files.Contains("Developer/UI_Debug"));
    }
}
