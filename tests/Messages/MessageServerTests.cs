/*
 * Checks the conversations twice over: as written scripts, whose steps must lead forward to an
 * end, and as the server hands them out to a player over days and weeks. The tests set up stages,
 * conversations and favours directly on the account, move the clock with Wait, and then look at
 * what Heard lists. Road turns a script into the path string that the server accepts as a finished
 * talk, and DeedTests and FirstDaysTests use it as well.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class MessageServerTests : PlayedServer
{
    const int Goose = 2, Survey = 6, SewnInTwoParts = 7, RedGreenOrViolet = 13, InHerColour = 14, NotYet = 15;

    /// What is said along one road, by always giving the first answer, or the last one.
    internal static string Road(int conversation, Func<int[], int> answer)
    {
        // Each step is written as its number and a time one second after the step before, so the
        // first ends in 1800000000 and the second in 1800000001. The answer picks one of the
        // numbers in Next, and Find must know it.
        var script = TableManager.Instance.ReadFile<SNSStepTemplate>($"message{conversation}.txt");
        List<string> said = [];
        for (var step = script.Rows[0]; ; step = script.Find(answer(step.Next))!)
        {
            said.Add($"{step.StepID},{1_800_000_000 + said.Count}");
            if (step.IsLast) return string.Join(';', said);
        }
    }

    /// <summary>
    /// Writes the grades straight into the account, so no contest is fought and nothing else that a
    /// fight would bring comes with them.
    /// </summary>
    static void Win(TestPlayer player, params int[] stages) => player.Do(one =>
    {
        foreach (var stage in stages) one.Get<Stages>().Grades[stage] = 3;
    });

    static int[] Heard(TestPlayer player) => [.. player.Sns.get().Select(one => one.id)];

    [Fact]
    public void Every_road_through_every_conversation_rises_to_an_end()
    {
        foreach (var row in SNSDataTemplate.All)
        {
            var script = TableManager.Instance.ReadFile<SNSStepTemplate>($"message{row.ID}.txt");
            Assert.NotEmpty(script.Rows);
            // The targets of all links, sorted and without doubles, must be the steps after the
            // first, in file order. A step that nothing leads to, a link to a missing step and
            // rows out of order all fail here.
            Assert.Equal(script.Rows.Select(step => step.StepID).Skip(1), script.Rows.SelectMany(step => step.Next).Where(step => step > 0).Distinct().Order());
            foreach (var step in script.Rows)
            {
                // Numbers that rise along each link rule out a circle, which would keep Road
                // running without end.
                Assert.True(step.IsLast || step.Next.All(next => next > step.StepID), $"{row.TitleIndex} goes back at step {step.StepID}");
                // A step may have several followers only if they are all lines of the player,
                // since a fork is her choice of answer.
                Assert.True(step.IsLast || step.Next.Length == 1 || step.Next.All(next => script.Find(next)!.Speaker == SNSSpeakerType.Player), $"{row.TitleIndex} forks at step {step.StepID}");
            }
        }
    }

    [Fact]
    public void A_conversation_is_read_once_and_only_as_it_is_written()
    {
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Get<Conversations>().All.Remove(Goose));
        Assert.DoesNotContain(Goose, Heard(mabel));
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Sns.complete(Goose, Road(Goose, next => next[0]))));

        Win(mabel, 1010101, 1010102, 1010103, 1010104);
        Assert.Contains(Goose, Heard(mabel));
        // Each of these paths is refused, the empty one too, and the refusals leave the
        // conversation open: the real road is accepted afterwards.
        foreach (var invented in new[] { "1,5", "1,5;2,5;3,5;4,5;8,5", "16,5", "" })
            Assert.Equal(ErrorCode.NotWhatWasSaid, Refusal(() => mabel.Sns.complete(Goose, invented)));

        var told = mabel.Sns.complete(Goose, Road(Goose, next => next[^1]));
        Assert.Equal(SNSDataStatus.Complete, told.status);
        // A second reading along the other road is not refused, but the path kept is still the
        // first one.
        mabel.Sns.complete(Goose, Road(Goose, next => next[0]));
        Assert.Equal(told.talkpath, mabel.Sns.gettalkpath(Goose).talkpath);
    }

    [Fact]
    public void Nobody_hears_everything_on_one_evening()
    {
        var mabel = SignIn("mabel");
        Win(mabel, [.. StageTemplate.All.Select(stage => stage.StageID)]);
        // She has been away for long.
        Wait(21 * 86_400);
        // What she has before the first evening is set aside, so the count below is of newcomers
        // alone.
        HashSet<int> heard = mabel.Do(player => player.Get<Conversations>().All.Keys.ToHashSet());
        for (var day = 1; day <= 21; day++, Wait(86_400))
        {
            var now = Heard(mabel);
            // Three weeks of waiting do not pile up: each look brings two new conversations at
            // most.
            Assert.InRange(now.Except(heard).Count(), 0, 2);
            heard.UnionWith(now);
        }
        Assert.Contains(Survey, heard);
        // Nothing is answered in this test. Survey comes all the same, SewnInTwoParts does not.
        Assert.DoesNotContain(SewnInTwoParts, heard);
    }

    [Fact]
    public void For_months_somebody_writes_every_week_and_then_every_month()
    {
        const int Year = 350;
        var mabel = SignIn("mabel");
        Win(mabel, [.. StageTemplate.All.Select(stage => stage.StageID)]);
        for (int day = 1, last = 1; day <= Year; day++, Wait(86_400))
        {
            foreach (var one in mabel.Sns.get().Where(one => one.status == SNSDataStatus.Get))
            {
                mabel.Sns.complete(one.id, Road(one.id, next => next[0]));
                last = day;
            }
            // For twenty weeks the longest silence is 7 days, then 28. On day 140 the last one may
            // date from day 133, on day 141 from day 113.
            Assert.True(day - last <= (day <= 20 * 7 ? 7 : 28), $"nobody has written since day {last}");
        }
    }

    /// Nobody writes of borrowed coats when all are back on their hooks.
    [Theory]
    [InlineData(57, 966004)]
    [InlineData(58, 2102)]
    [InlineData(60, 966001)]
    [InlineData(64, 2101)]
    public void What_is_about_an_event_comes_while_there_is_one(int conversation, int activity)
    {
        var (row, begun) = (SNSDataTemplate.Row(conversation), Calendar.At(Now).AddYears(1));
        var days = Enumerable.Range(0, 365).Select(day => begun.AddDays(day)).Where(day => row.IsInSeason(DateOnly.FromDateTime(day.Date))).ToArray();
        // Without this, a conversation that has no season at all would pass, as Assert.All accepts
        // an empty list.
        Assert.NotEmpty(days);
        // The end is exclusive: at LastEnd itself the event no longer counts.
        Assert.All(days, day => Assert.Contains(
            ActivityMainTemplate.All, one => Edition.First(one.ID) == activity && one.StartTime <= (ulong)day.ToUnixTimeSeconds() && (ulong)day.ToUnixTimeSeconds() < one.LastEnd));
    }

    [Theory]
    [InlineData("green", InHerColour)]
    [InlineData("red", NotYet)]
    public void Odette_notices_whether_her_colour_was_worn(string worn, int next)
    {
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Get<Conversations>().All[RedGreenOrViolet] = new(player.Now));
        // She has said green.
        mabel.Sns.complete(RedGreenOrViolet, Road(RedGreenOrViolet, next => next[next.Length / 2]));
        // Dated a minute ahead of the present, so that it falls after the talk.
        mabel.Do(player => player.Get<Favours>().Done[worn] = player.Now + 60);
        Wait(10 * 86_400);
        Assert.Contains(next, Heard(mabel));
        // The sum less the one expected leaves the other: 14 + 15 - 14 is 15.
        Assert.DoesNotContain(InHerColour + NotYet - next, Heard(mabel));
    }
}
