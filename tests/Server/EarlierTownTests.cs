/*
 * Opens stored towns in today's server and checks that the players in them keep what they had. For
 * each town, the loop replays its device list. It compares each saved record with its own round
 * trip through today's types, looks up each owned item in today's tables, and only then signs the
 * player in. That order matters, because signing in may change what is stored. Losses are gathered
 * in one list and judged at the end. Two further tests cover stories already told and items
 * already used up.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Hemline.GameServer;

namespace Hemline.Tests;

/// Yesterday's players open today's game.
public class EarlierTownTests : PlayedServer
{
    /// What nobody needs any more.
    static readonly string[] gone = ["DailyGifts/ToldDay", "Outings/LastTopic", "OwnShop/Level", "ShopVisits/Day", "TownWishes/Paid"];

    /// <summary>
    /// Serves both directions of the round trip, so a name resolved while reading is written back
    /// under the same rules.
    /// </summary>
    static readonly JsonSerializerOptions format = new() { TypeInfoResolver = WasAttribute.Resolver };

    /// Each is named after the commit that filled it.
    public static IEnumerable<TheoryDataRow<string>> Towns => Directory.GetFiles(Path.Combine(GameStart.Folder, "tests", "Server", "earlier"), "*.db.gz").Select(town => new TheoryDataRow<string>(town));

    [Theory, MemberData(nameof(Towns))]
    public async Task A_town_of_an_earlier_version_loses_nothing(string town)
    {
        var server = TestServer.Start(town: town);
        // A lookup gives an empty group for an unknown name, where a dictionary would throw. A
        // vanished type thus becomes a reported loss.
        var types = typeof(Account).Assembly.GetTypes().Where(type => type.IsClass).ToLookup(type => type.Name);
        List<string> lost = [];
        // Beside each archive lies a text of the same name. Each of its lines holds a device and a
        // time, separated by a space.
        foreach (var line in File.ReadLines(town.Replace(".db.gz", ".txt")))
        {
            var (device, time) = (line.Split(' ')[0], ulong.Parse(line.Split(' ')[1]));
            // Subtracts as signed numbers, since a time before the clock's would wrap to a huge
            // unsigned one.
            server.Clock.Skip((long)time - (long)server.Clock.At(Letter.Empty));
            var her = new TestPlayer(device);
            var id = DeviceOwner.FirstPlayerOf(device);
            var (records, items) = await server.For(id, (player, world) => (world.Rows<SavedRecord>().All(id).ToArray(), world.Rows<OwnedItem>().All(id).ToArray()));
            foreach (var record in records)
            {
                // Only what precedes the first dot names the type. A name without a dot is taken
                // whole.
                var name = record.Name.Split('.')[0];
                // The stored text is compared with what remains after reading it into the type and
                // writing it out again. A property the type doesn't know drops out on the way and
                // is found missing.
                if (types[name].FirstOrDefault() is not { } type) lost.Add(name);
                else Compare(name, JsonNode.Parse(record.Text), JsonSerializer.SerializeToNode(JsonSerializer.Deserialize(record.Text, type, format), type, format));
            }
            lost.AddRange(items.Where(item => ItemTemplate.GetData(item.TemplateID) == null && EquipItemTemplate.GetData(item.TemplateID) == null).Select(item => $"item {item.TemplateID}"));
            // Counted before she signs in, for comparison with the count after her first
            // heartbeat.
            var before = await server.For(id, (player, _) => player.Get<Collections>().Complete);
            her.SignIn();
            her.Tick();
            // Having just one heroine marks her as still at the start, so each piece of luggage
            // with a positive number must be there.
            if (her.Do(player => player.Get<Heroines>().All.Count) == 1)
                lost.AddRange(NewcomerTemplate.All.Where(luggage => luggage.Num > 0 && her.Count(luggage.Item) == 0).Select(luggage => $"{device} lacks {luggage.Item}, which she was to have from the first day on"));
            if (her.Do(player => player.Get<Collections>().Complete) < before) lost.Add($"a finished suit of {device}");
        }
        // Every loss is collected before this fails, so one run names them all. Paths in the list
        // of what nobody needs are forgiven, and repeats are shown once.
        Assert.Empty(lost.Except(gone).Distinct());

        // Walks the old tree only, so properties added since don't count. A null that has
        // disappeared is no loss: {"A":null} against {} compares null with null. Arrays of unequal
        // length are compared whole and reported under their own path.
        void Compare(string path, JsonNode? before, JsonNode? after)
        {
            if (before is JsonObject all && after is JsonObject now)
            {
                foreach (var (name, value) in all)
                    if (value != null && !now.ContainsKey(name)) lost.Add($"{path}/{name}");
                    else Compare($"{path}/{name}", value, now[name]);
            }
            else if (before is JsonArray some && after is JsonArray same && some.Count == same.Count)
            {
                // Elements keep the path of their array without an index, so one forgiven path
                // covers all of them.
                foreach (var (one, other) in some.Zip(same)) Compare(path, one, other);
            }
            else if (!JsonNode.DeepEquals(before, after)) lost.Add(path);
        }
    }

    /// Stories have moved to other contests since.
    [Fact]
    public void What_she_has_heard_there_nobody_tells_her_again()
    {
        const int BeforeFirst = 12, AfterSecond = 13, BeforeFifth = 17, New = 32;
        int[] morning = [2, 4, 5, 6];
        TestServer.Start(town: Path.Combine(GameStart.Folder, "tests", "Server", "earlier", "9ca3e717.db.gz")).Clock.Skip(Clock.FirstSecond + 80);
        var told = new TestPlayer("map").SignIn().toldstories;
        // Except leaves the expected stories that are missing from what she was told; a failure
        // therefore names them.
        Assert.Empty(morning.Append(BeforeFirst).Append(AfterSecond).Except(told));
        Assert.DoesNotContain(BeforeFifth, told);
        Assert.DoesNotContain(New, told);

        // What followed a contest was kept by the contest's number for a while.
        Assert.Equal([14, 301], JsonSerializer.Deserialize<GameServer.ToldStories>("""{ "All": [1010110, 301] }""")!.All);
    }

    [Fact]
    public void What_she_has_used_up_since_does_not_come_back()
    {
        var (her, suit) = (SignIn("mabel"), SuitTemplate.All.First(suit => suit.IsReleasedAt(Now)));
        foreach (var piece in suit.EquipTemplateIDs) her.Do(player => player.Grant(piece));
        her.Tick();
        // One piece comes from a finished suit and one from the newcomer's luggage, two sources
        // that signing in could draw on again.
        int[] used = [suit.EquipTemplateIDs[0], NewcomerTemplate.All.First(luggage => luggage.Num > 0 && EquipItemTemplate.GetData(luggage.Item) != null).Item];
        // Pays the whole count, however many she has, to bring each piece to zero before she signs
        // in again.
        foreach (var piece in used) her.Do(player => player.Pay(piece, player.Count(piece)));
        her.SignIn();
        Assert.All(used, piece => Assert.Equal(0, her.Count(piece)));
    }
}
