/*
 * Checks the rules that hold for calls as such: signature, session, age, repetition, undoing,
 * limits, simultaneous changes and refusals. Most tests use the ordinary TestPlayer calls; where
 * the letter itself matters, they sign a Request with the player's line and pass it to the server
 * through Send or Status. The shop's spools serve as the measure of whether a purchase took
 * effect, counted above what a newcomer already has.
 */
using System.Reflection;
using System.Text.Json;
using Hemline.GameServer;

namespace Hemline.Tests;

/// What holds for every call, whatever it does.
public class CallTests : PlayedServer
{
    const int Spools = 5;

    /// What everybody here has from the start.
    static int Before => NewcomerTemplate.All.Where(luggage => luggage.Item == Spools).Sum(luggage => luggage.Settled);

    const int Second = 1;

    [Fact]
    public void A_repeated_call_gets_its_first_answer_and_pays_once()
    {
        var mabel = SignIn("mabel");
        var letter = mabel.Line.Sign(Purchase(num: 2), "7.5", (long)Now);
        var first = Send(letter);
        // The same sequence, signed a second later: the letter differs in its time, and still it
        // must count as the one before. Two spools arrive, not four.
        var again = Send(mabel.Line.Sign(letter.ToRequest(), "7.5", (long)Now + Second));

        Assert.Equal(first, again);
        Assert.Equal(2, mabel.Count(Spools) - Before);
    }

    [Fact]
    public void A_lost_answer_is_not_a_lost_purchase()
    {
        var mabel = SignIn("mabel");
        // Loses one answer. The purchase still has to return normally, and a repeated request must
        // not buy a second spool.
        mabel.Developer.drop(1);
        mabel.Buy(1, num: 1);
        Assert.Equal(1, mabel.Count(Spools) - Before);
    }

    [Fact]
    public void Forged_foreign_and_stale_letters_are_refused()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        var letter = mabel.Line.Sign(Purchase(num: 1), "1", (long)Now);

        // The number is changed after signing, so the signature no longer fits the form.
        Assert.Equal(ErrorCode.WrongSignature, Status(letter with { Form = new(letter.Form) { ["num"] = "9" } }));
        Assert.Equal(ErrorCode.SignInAgain, Status(letter with { Account = odile.Id }));
        Assert.Equal(ErrorCode.WrongSignature, Status(letter with { Device = "stolen" }));
        Assert.Equal(ErrorCode.WrongSignature, Status(letter with { Sequence = "2" }));
        // Here the signature itself is valid, with her account and the nonce of her session, but
        // for another device. So the session has to refuse it, not the signature check.
        var stolen = new SignedLine(null!, LocalGame.PrivateKey, "stolen") { Account = mabel.Id, Nonce = mabel.Line.Nonce };
        Assert.Equal(ErrorCode.SignInAgain, Status(stolen.Sign(Purchase(num: 1), "1", (long)Now)));

        Wait(1000);
        // This letter wasn't accepted in any of its forms above, so its age is what refuses it and
        // not a repetition.
        Assert.Equal(ErrorCode.TooOld, Status(letter));
        Assert.Equal(0, mabel.Count(Spools) - Before);
    }

    [Fact]
    public void Who_signs_in_again_ends_her_earlier_session()
    {
        var before = SignIn("mabel");
        SignIn("mabel");
        // The first session was valid until the second sign-in, which ended it.
        Assert.Equal(ErrorCode.SignInAgain, Refusal(() => before.Tick()));
    }

    /// Numbers can be chosen so that telling them apart takes a hundred times as long for ten times as many, and the whole town would wait.
    [Fact]
    public void A_letter_can_name_a_full_wardrobe_and_not_much_more()
    {
        var mabel = SignIn("mabel");
        var all = mabel.Own([.. EquipItemTemplate.All.Select(piece => piece.TemplateID)]);
        // One of each piece that exists is the longest honest list, and it has to pass.
        mabel.User.make_equip_old(all);
        // Twice the wardrobe is still read and then refused for its content, while the 100,000
        // below already fail as a fault.
        Assert.Equal(ErrorCode.NotYours, Refusal(() => mabel.User.save_customsuit(1, "all", [.. all, .. all])));
        // Both halves of each number are equal, and .NET hashes a long by xor of its halves: 5 ^ 5
        // = 0, and so for the others. They all share one hash, and a set would have to compare
        // each with those before it.
        Assert.Equal(ErrorCode.Fault, Refusal(() => mabel.User.save_customsuit(1, "all", [.. Enumerable.Range(1, 100_000).Select(number => (long)number << 32 | (uint)number)])));
    }

    [Fact]
    public void A_refused_call_changes_nothing()
    {
        var mabel = SignIn("mabel");
        // Leaves enough for two of this ware but not for three.
        mabel.Do(player => player.Pay(ItemID.Ruby, 2_300));
        // Three are allowed and counted before the purse turns out to be too light.
        Assert.Equal(ErrorCode.NotEnough, Refusal(() => mabel.Buy(2, num: 3)));
        // Had the refused three stayed counted, the daily limit would refuse these two. The empty
        // purse shows that nothing was paid for the refused call.
        mabel.Buy(2, num: 2);
        Assert.Equal(0, mabel.Count(ItemID.Ruby));
    }

    [Fact]
    public void A_limit_starts_anew_at_midnight()
    {
        var mabel = SignIn("mabel");
        mabel.Buy(2, num: 3);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Buy(2, num: 3)));

        Wait(86_400);
        Assert.True(mabel.Hears(SyncFlag.DailyReset));
        // The flag is told once; hearing it uses it up.
        Assert.False(mabel.Hears(SyncFlag.DailyReset));
        mabel.Buy(2, num: 3);
    }

    [Fact]
    public void What_is_drawn_follows_the_odds_that_are_shown()
    {
        const int Draws = 100_000;
        // The weights add up to 100, so the 9 should come 9,000 times. The range of 500 to either
        // side is more than five standard deviations, so chance will hardly fail the test.
        var drawn = SignIn("mabel").Do(player => Enumerable.Range(0, Draws).Count(_ => player.Draw([1, 9, 90], weight => weight) == 9));
        Assert.InRange(drawn, 0.085 * Draws, 0.095 * Draws);
    }

    [Fact]
    public async Task Calls_that_change_the_same_row_lose_nothing()
    {
        TestPlayer[] players = [.. Enumerable.Range(0, 16).Select(number => SignIn($"player {number}"))];
        await Task.WhenAll(players.Select(from => Task.Run(async () =>
        {
            // Sixteen callers with ten gifts each change the stack of players[0] together. An
            // update based on an outdated count would leave fewer than 160.
            for (var gift = 0; gift < 10; gift++) await TestServer.Current.For(from.Id, (_, world) => world.Player(players[0].Id).Grant(Spools));
        })));
        Assert.Equal(160, players[0].Count(Spools) - Before);
    }

    /// Where they wait for each other, a town with a large database stands still for a second each time.
    [Fact]
    public void Calls_that_change_the_same_rows_never_wait_for_each_other()
    {
        TestPlayer[] players = [SignIn("mabel"), SignIn("ada"), SignIn("ruth")];
        // The order of the updates must not depend on the order in which the code touched the
        // players. Calls that take their rows in one common order can't hold each other up in a
        // circle.
        Assert.Equal(SavedFor(players), SavedFor([.. players.Reverse()]));

        string[] SavedFor(TestPlayer[] winners)
        {
            List<string> saved = [];
            foreach (var player in players) player.Tick();
            // Notes the UPDATE statements with the last text among their values, so that rows
            // updated by the same SQL can be told apart.
            TestServer.Current.Database.Asked = sent =>
                saved.AddRange(sent.Where(statement => statement.Sql.StartsWith("UPDATE", StringComparison.Ordinal)).Select(statement => $"{statement.Sql} {statement.Values.OfType<string>().Last()}"));
            TestServer.Current.For(players[0].Id, (_, world) => winners.Select(winner => world.Player(winner.Id).Grant(ItemID.Gold)).ToArray()).Wait();
            // Stops the recording, so that later calls don't add to this list.
            TestServer.Current.Database.Asked = null;
            return [.. saved];
        }
    }

    [Fact]
    public void A_word_of_an_enumeration_travels_as_its_number_and_no_other_number_arrives()
    {
        // Hidden and System together make 6, which is no single member of the enumeration and
        // still must arrive, because the type is one of flags.
        var request = new Request("", "").With("day", DayOfWeek.Friday).With("days", new[] { DayOfWeek.Monday, DayOfWeek.Sunday }).With("flags", FileAttributes.Hidden | FileAttributes.System);
        Assert.Equal(("5", "1;0"), (request.Form["day"], request.Form["days"]));
        Assert.Equal((DayOfWeek.Friday, FileAttributes.Hidden | FileAttributes.System), (request.Get<DayOfWeek?>("day"), request.Get<FileAttributes>("flags")));
        Assert.Equal([DayOfWeek.Monday, DayOfWeek.Sunday], request.Get<DayOfWeek[]>("days"));
        // The days run from 0 to 6, so 7 names none and is refused instead of being cast.
        Assert.Throws<FormatException>(() => new Request("", "").With("day", 7).Get<DayOfWeek>("day"));
    }

    [Fact]
    public void A_letter_writes_no_more_into_the_log_than_a_line()
    {
        var mabel = SignIn("mabel");
        // The text isn't a number, so reading it fails and is logged. Of its 100,000 characters at
        // most a short piece may reach the log, though something must.
        var log = ErrorOutput.Of(() => Assert.Equal(ErrorCode.Fault, Status(mabel.Line.Sign(Purchase(1).With("num", new string('W', 100_000)), "9", (long)Now))));
        Assert.InRange(log.Length, 1, 1_000);
    }

    [Theory]
    [InlineData("user", "changename")]
    [InlineData("mission", "get_dailymission_award")]
    public void A_letter_without_its_fields_is_answered_like_one_with_empty_fields(string module, string method)
    {
        var mabel = SignIn("mabel");
        // A fault would also write to the error output. An ordinary refusal leaves it empty, which
        // shows that the missing fields were read as empty ones.
        Assert.Equal("", ErrorOutput.Of(() => Assert.NotEqual(ErrorCode.Fault, Status(mabel.Line.Sign(new Request(module, method), "9", (long)Now)))));
    }

    /// Without a text she reads a key. A few are told by the windows that ask.
    [Fact]
    public void Every_refusal_is_told_to_the_player()
    {
        // Goes through the constants above 0. One without the attribute yields null, which differs
        // from None, so it needs a text; a constant marked None is exempt.
        var unheard =
            from field in typeof(ErrorCode).GetFields()
            let code = (int)field.GetRawConstantValue()!
            where code > 0 && field.GetCustomAttribute<ToldAttribute>()?.Type != ErrorCodeHandleType.None && LanguageTemplate.GetData($"ErrorCode.{code}") == null
            select $"{field.Name} is ErrorCode.{code}";
        Assert.True(!unheard.Any(), $"Players would read a key. These need a text in the texts.csv of their feature: {string.Join(", ", unheard)}");
    }

    static Request Purchase(int num) => new Request("shop", "purchase").With("giftid", 1).With("shopid", ShopType.Hot).With("num", num).With("discountprice", 10);
    /// <summary>
    /// Returns the answer as raw text, so that a repeated one can be compared to the letter.
    /// </summary>
    static string Send(Letter letter) => TestServer.Current.Answer(letter).Result;
    /// <summary>
    /// Sends the letter for real, so an accepted one would take effect; the tests count the spools
    /// afterwards for that reason.
    /// </summary>
    static int Status(Letter letter) => JsonDocument.Parse(Send(letter)).RootElement.GetProperty("status").GetInt32();
}
