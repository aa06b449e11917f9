/*
 * Follows letters through the mailbox: those the town writes for a cause, those the server sends
 * with items, and gifts from other players. Town letters are written when the player ticks or
 * signs in, so the tests move the clock and then let her look. Box reads the system letters, while
 * Send and Give put letters in on the server and return when they are there. Taking an attachment
 * empties a letter, and an ID of 0 takes everything of one kind.
 */
using System.Globalization;
using Hemline.GameServer;

namespace Hemline.Tests;

public class MailServerTests : PlayedServer
{
    const int Sandwich = 302, Cake = 304;

    [Fact]
    public void The_town_writes_at_seven_and_each_letter_once()
    {
        var mabel = SignIn("mabel");
        mabel.Tick();
        Assert.Empty(Box(mabel));

        // By her third morning the bridge keeper has written.
        Wait(3 * 86_400);
        Assert.True(mabel.Hears(SyncFlag.Gift));
        var pike = Assert.Single(Box(mabel), letter => letter.title == "2");
        // Nobody has missed her yet.
        Assert.DoesNotContain(Box(mabel), letter => letter.title == "24");
        var brass = mabel.Count(ItemID.Gold);
        Assert.Equal(new(ItemID.Gold, 1400), Assert.Single(mabel.Gift.getattachment([pike.id], GiftTypeEnum.GIFT_SYSTEM).items));
        Assert.Equal(brass + 1400, mabel.Count(ItemID.Gold));
        Assert.Equal(ErrorCode.LetterIsGone, Refusal(() => mabel.Gift.getattachment([pike.id], GiftTypeEnum.GIFT_SYSTEM)));

        // A letter that has been emptied leaves the box by the next day and is then found in the
        // history.
        Wait(86_400);
        mabel.Tick();
        Assert.DoesNotContain(Box(mabel), letter => letter.title == "2");
        Assert.Equal("2", Assert.Single(mabel.Gift.gethistory(4, 1, GiftTypeEnum.GIFT_SYSTEM).data).title);
    }

    [Fact]
    public void A_letter_waits_until_what_it_tells_of_has_happened()
    {
        var mabel = SignIn("mabel");
        // Without grades the cause of letters 1 and 22 hasn't come about, however many days pass.
        mabel.Do(player => player.Get<Stages>().Grades.Clear());
        mabel.Tick();
        Wait(10 * 86_400);
        mabel.Tick();
        Assert.DoesNotContain(Box(mabel), letter => letter.title is "1" or "22");
        Assert.Contains(Box(mabel), letter => letter.title == "24");

        mabel.Do(player => player.Get<Stages>().Grades[1010105] = (int)StagePingjia.SS);
        mabel.Tick();
        // The stage is done, but the letters don't come in the same breath; they are there a day
        // later.
        Assert.DoesNotContain(Box(mabel), letter => letter.title is "1" or "22");
        Wait(86_400);
        mabel.Tick();
        Assert.Equal(2, Box(mabel).Count(letter => letter.title is "1" or "22"));
    }

    [Fact]
    public void A_first_day_under_a_clock_that_was_ahead_silences_nobody()
    {
        const int Ahead = 365 * 86_400;
        Wait(Ahead);
        var mabel = SignIn("mabel");
        mabel.Tick();
        // Her first day now lies a year in the future. If days were simply counted from it, she
        // would wait a year for her first letter.
        TestServer.Current.Clock.Skip(-Ahead);
        mabel.Tick();
        var conversations = mabel.Sns.get().Length;
        mabel.Do(player =>
        {
            foreach (var stage in StageTemplate.All.Take(30)) player.Get<Stages>().Grades[stage.StageID] = (int)StagePingjia.SS;
        });
        // The wait stands in the loop's step, so each of the five ticks falls on a new day.
        for (var day = 0; day < 5; day++, Wait(86_400)) mabel.Tick();
        Assert.Contains(Box(mabel), letter => letter.title == "2");
        Assert.True(mabel.Sns.get().Length > conversations);
    }

    /// She was born on a 29 February, and looks in on these days of a common year, of the next one and of a leap year.
    [Fact]
    public void Somebody_writes_to_her_on_each_birthday_and_up_to_a_week_late()
    {
        var mabel = SignIn("mabel");
        // The birthday is kept as month and day without a year.
        mabel.Do(player => player.Get<FirstSteps>().Birthday = "0229");
        (string Day, int Letters)[] visits = [("2027-02-27", 0), ("2027-02-28", 1), ("2027-03-01", 1), ("2028-02-28", 1), ("2028-03-06", 2), ("2028-03-07", 2), ("2029-03-09", 2), ("2030-02-28", 3)];
        // The numbers are totals so far, not letters per visit. In 2027 the day is kept on 28
        // February, in 2028 on the 29th, so 28 February 2028 brings nothing and 6 March, six days
        // late, still does. On 9 March 2029 nine days have passed and that year's letter is lost.
        foreach (var (day, letters) in visits)
        {
            WaitUntil((ulong)new DateTimeOffset(DateTime.Parse(day + " 12:00", CultureInfo.InvariantCulture), Calendar.FromUtc).ToUnixTimeSeconds());
            mabel.SignIn();
            mabel.Tick();
            // Birthday letters may differ from year to year, so the sum runs over every template
            // with that cause.
            Assert.Equal(letters, LetterTemplate.All.Where(letter => letter.Cause == LetterCause.Birthday).Sum(letter => mabel.Letters($"{letter.ID}").Length));
        }
    }

    [Fact]
    public void All_of_one_kind_are_taken_and_the_others_stay()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        Give(odile, mabel, Sandwich, Cake);
        Send(mabel, (player, world) => Post.Send(world, player, "Arena.SeasonEnd", "3", new TemplateIDCount(Cake, 1)));
        // The first number counts system letters, the second gifts from players; taking the gifts
        // below brings only the second to 0.
        Assert.Equal(new(1, 2, 0), mabel.Gift.getcount());

        var taken = mabel.Gift.getattachment([0], GiftTypeEnum.GIFT_USER);
        Assert.Equal([Sandwich, Cake], taken.items.Select(item => item.templateid));
        Assert.Equal(new(1, 0, 0), taken.gift_count);
        Assert.Single(Box(mabel));
        // Odile names likely IDs, but letters are looked up in her own box, so Mabel's can't be
        // reached.
        Assert.Equal(ErrorCode.LetterIsGone, Refusal(() => odile.Gift.getattachment([1, 2, 3], GiftTypeEnum.GIFT_SYSTEM)));
    }

    [Theory]
    [InlineData(720012)]
    [InlineData(149011)]
    public void Whoever_is_given_a_dress_or_a_frame_that_she_has_gets_something_for_it_and_hears_so(int thing)
    {
        var mabel = SignIn("mabel");
        // Paying away every copy makes sure that the first round is a first copy.
        mabel.Do(player => player.Pay(thing, player.Count(thing)));
        foreach (var isSecond in new[] { false, true })
        {
            Send(mabel, (player, world) => Post.Send(world, player, "Arena.SeasonEnd", "3", new TemplateIDCount(thing, 1)));
            var before = mabel.Count(ItemID.Gold);
            var gift = Assert.Single(mabel.Gift.getattachment([0], GiftTypeEnum.GIFT_SYSTEM).items);
            Assert.Equal((thing, 1, isSecond), (gift.templateid, mabel.Count(thing), gift.left != null));
            // In the first round left is null and the gold must not move. In the second the count
            // stays at 1, and the gold rises by exactly what the reply says.
            Assert.Equal(gift.left?.Single(item => item.templateid == ItemID.Gold).num ?? 0, mabel.Count(ItemID.Gold) - before);
        }
    }

    /// <summary>
    /// Five gifts at four a page make two pages, newest first: page 1 starts with letter 5 and page
    /// 2 holds only letter 1. Index 0 falls back to the first page, 9 to the last.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 2)]
    [InlineData(1, 5, 2)]
    [InlineData(2, 1, 2)]
    [InlineData(9, 1, 2)]
    public void A_page_that_is_not_there_is_the_nearest(int index, int newest, int pages)
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        Give(odile, mabel, Cake, Cake, Cake, Cake, Cake);
        var list = mabel.Gift.getlist(4, index, GiftTypeEnum.GIFT_USER);
        Assert.Equal((newest, pages), (list.data[0].id, list.pagecount));
    }

    [Fact]
    public void After_thirty_days_the_box_is_cleared()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        Give(odile, mabel, Cake);
        Wait(30 * 86_400 - 1);
        // The last second of the thirty days still counts; in the next one list, count and
        // attachment must agree that the letter is gone.
        Assert.Single(mabel.Gift.getlist(4, 1, GiftTypeEnum.GIFT_USER).data);
        Wait(1);
        Assert.Empty(mabel.Gift.getlist(4, 1, GiftTypeEnum.GIFT_USER).data);
        Assert.Equal(new(0, 0, 0), mabel.Gift.getcount());
        Assert.Equal(ErrorCode.LetterIsGone, Refusal(() => mabel.Gift.getattachment([0], GiftTypeEnum.GIFT_USER)));
    }

    [Fact]
    public void What_came_while_she_was_away_waits_thirty_days_for_her()
    {
        var mabel = SignIn("mabel");
        mabel.Tick();
        Wait(86_400);
        Send(mabel, (player, world) => Post.Send(world, player, "Lottery.2", "", new TemplateIDCount(Cake, 1)));
        // Ninety days is well past the usual limit, so the prize survives only if its thirty days
        // begin when she is back.
        Wait(90 * 86_400);
        mabel = SignIn("mabel");
        mabel.Tick();
        Wait(29 * 86_400);
        mabel.Tick();
        var prize = Assert.Single(Box(mabel), letter => letter.title.Contains("Lottery"));
        Assert.Single(mabel.Gift.getattachment([prize.id], GiftTypeEnum.GIFT_SYSTEM).items);
    }

    /// <summary>
    /// A page of fifty is meant to take in all her system letters at once.
    /// </summary>
    static Gift_Data[] Box(TestPlayer player) => player.Gift.getlist(50, 1, GiftTypeEnum.GIFT_SYSTEM).data;

    static void Give(TestPlayer from, TestPlayer to, params int[] items) => Send(to, (player, world) =>
    {
        foreach (var item in items) Post.Give(world, world.Player(from.Id), player, new TemplateIDCount(item, 1));
    });

    /// <summary>
    /// Waiting for Result means the letter has been sent before the test goes on, and an exception
    /// while sending fails the test. The true is there only because For wants a value back.
    /// </summary>
    static void Send(TestPlayer to, Action<Account, World> send) => _ = TestServer.Current.For(to.Id, (player, world) =>
    {
        send(player, world);
        return true;
    }).Result;
}
