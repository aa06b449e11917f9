/*
 * Compares two players on the morning after: one who stayed signed in past the change of day, and
 * one who signs in afresh. Known reads the properties of the session's managers by reflection and
 * turns them into JSON, once before and once after the second Restart; where both have a property,
 * the texts must be equal. A difference means that a manager kept yesterday's value. The theory at
 * the end counts hours from a start at 08:00, so 6 hours give 14:00 and 22 give tomorrow, 06:00.
 */
using System.Collections;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using Hemline.GameServer;

namespace Hemline.Tests;

public class MidnightTests : PlayedGame
{
    const int ADay = 86_400, SomeHeartbeats = 15;

    /// <summary>
    /// Cycles are written as null. What nests deeper than 12 throws a JsonException, which Known
    /// catches, so that property drops out of the comparison.
    /// </summary>
    static readonly JsonSerializerOptions format = new() { ReferenceHandler = ReferenceHandler.IgnoreCycles, MaxDepth = 12 };
    static readonly string[] rooms = ["UI_PVP_Main", "UI_PVP_TopicInfo", "UI_Appreciation_TopicInfo", "UI_TrainingHouse_Main", "UI_ActivityExplore", "UI_MyShop_Main", "UI_Salon", "UI_Friend"];

    /// Whatever has a limit for the day is used up, and another day begins while she plays.
    [Fact]
    public void Whoever_stays_up_knows_in_the_morning_what_others_hear_when_they_sign_in()
    {
        TestServer.Do(player =>
        {
            // Limits yields the server's string constants, among them some that may be no limit;
            // each just gets an entry of 3.
            foreach (var limit in Limits) player.Get<Limits>(Every.Day).Used[limit] = 3;
            player.Get<StagesToday>(Every.Day).Tries[1010101] = 3;
            player.Get<PepSent>(Every.Day).To.Add("~44");
        });
        // Signs in again, so that the game starts from the used-up limits that were set on the
        // server only.
        Restart();
        LookAround();
        // Exactly 24 hours, so it is the same time on the next day. The wait then leaves the game
        // time to notice and fetch anew.
        TestServer.Current.Clock.Skip(ADay);
        Wait(SomeHeartbeats);
        var stayed = Known();
        Restart();
        LookAround();
        var told = Known();
        // Guards the comparison below: managers that Known couldn't read would be missing from
        // both sides and pass unnoticed.
        Assert.Contains(nameof(VisitGalleryViewManager), stayed.Keys.Select(known => known.Split('.')[0]));
        Assert.All(stayed.Keys.Intersect(told.Keys), known => Assert.True(told[known] == stayed[known],
            $"{known} still says {stayed[known]}, and whoever signs in now hears {told[known]}. Fetch it anew with SyncFlag.DailyReset; and if it counts down, let the manager say when, and a window how long still"));
    }

    void LookAround()
    {
        foreach (var room in rooms)
        {
            // Some managers fetch their figures only when their room is entered, so both players
            // have to make the same round before they are compared.
            UIManager.Open(room);
            Wait(1);
        }
    }

    /// The names of all limits are constants of the server.
    public static IEnumerable<string> Limits =>
        from type in typeof(Account).Assembly.GetTypes()
        from word in type.GetFields(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public)
        where word.IsLiteral && word.FieldType == typeof(string)
        select (string)word.GetRawConstantValue()!;

    /// All that the managers say of themselves.
    static Dictionary<string, string> Known()
    {
        // Finds the private field by its name and the manager by its place in the tuple. Renaming
        // the field or moving the manager within the tuple breaks this at run time, not when
        // compiling.
        var managers = (IEnumerable)typeof(Session).GetField("managers", BindingFlags.Static | BindingFlags.NonPublic)!.GetValue(null)!;
        var known = new Dictionary<string, string>();
        foreach (var entry in managers)
        {
            var manager = entry.GetType().GetField("Item1")!.GetValue(entry)!;
            // Inherited properties are left out. The key joins type and property, such as
            // VisitGalleryViewManager and a name after the dot, which the test above splits again.
            foreach (var property in manager.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
            {
                if (typeof(Task).IsAssignableFrom(property.PropertyType)) continue;
                try
                {
                    known[$"{manager.GetType().Name}.{property.Name}"] = JsonSerializer.Serialize(property.GetValue(manager), format);
                }
                catch (Exception error) when (error is JsonException or NotSupportedException or TargetInvocationException)
                {
                    // A figure, or what only a window can answer.
                }
            }
        }
        return known;
    }

    /// A date alone tells nobody who stands before the door on that very day when it opens.
    [Theory]
    [InlineData(6, "14:00")]
    [InlineData(16, "16\u00A0January\u00A02027")]
    [InlineData(22, "tomorrow, 06:00")]
    [InlineData(46, "17\u00A0January\u00A02027")]
    public void What_opens_today_or_tomorrow_says_at_what_hour(int hours, string expected) =>
        Assert.Equal(expected, Utility.SecondsToStart((ulong)(Clock.FirstSecond + hours * 3600)));
}
