/*
 * Plays through a ball in the game's own windows and compares what the player sees with what the
 * server has saved. Dance writes a half-finished run into the player's data, restarts the game and
 * taps on until the story plays by itself; BeAsked goes on from there to the partner's question.
 * Every test starts with one of the two, since the windows it taps come up only after them.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class DanceTests : PlayedGame
{
    const int Ball = 1001, Dot = 2, Opening = 10002, Question = 20002, Pick = 30002, Dress = 40002;

    /// On the floor with Dot, who has just asked something.
    void BeAsked()
    {
        Dance(new() { [$"{Opening}"] = 4201, [$"{Question}"] = 0, [$"{Pick}"] = 0, [$"{Dress}"] = 0 });
        WaitFor("UI_DanceAskQuestion", 30);
        Wait(1);
    }

    /// <summary>
    /// The dance goes on at the first event that is still 0: with Question at 0 the partner asks,
    /// with only Dress at 0 the list of clothes opens.
    /// </summary>
    void Dance(Dictionary<string, int> events)
    {
        var ball = ActivityMainTemplate.Row(Ball);
        TestServer.Current.Clock.Skip((long)ball.StartTime - Clock.Now + 1000);
        TestServer.Do(player =>
        {
            player.Get<Stages>().Grades[ball.OpenLimit] = 1;
            player.Get<Dances>().Ball = Ball;
            player.Get<Dances>().Run = new() { Npc = Dot, Events = events };
        });
        // The run was written on the server, and the client learns of it only by starting again.
        Restart();
        UI_DanceStage.Open();
        WaitFor("UI_MessageBox");
        Tap("UI_MessageBox/BtnOK");
        WaitFor("UI_Story");
        Wait(1);
        Tap("UI_Story/BtnAuto");
    }

    [Fact]
    public void What_was_said_before_the_music_is_still_in_the_log()
    {
        Dance(new() { [$"{Opening}"] = 4201, [$"{Question}"] = 4211, [$"{Pick}"] = 4221, [$"{Dress}"] = 0 });
        WaitFor("UI_EquipList", 30);
        // A copy, because ReadLines grows while the dance goes on.
        var said = StoryManager.Instance.ReadLines.ToArray();
        Assert.NotEmpty(said);
        Tap("UI_DanceChangeEquip/BtnOK");
        WaitFor("UI_DanceChangeEquipResult");
        while (!UIManager.IsOpen("UI_Story"))
        {
            Key("Escape");
            Wait(1);
        }
        Wait(1);
        Tap("UI_Story/BtnLog");
        Assert.Equal(said, StoryManager.Instance.ReadLines.Take(said.Length));
        Assert.True(((ListView)Find("UI_Story/LogList")).Count > said.Length);
    }

    [Fact]
    public void From_one_step_to_the_next_it_takes_less_than_half_a_second()
    {
        BeAsked();
        Press("UI_DanceAskQuestion/QuestionList[0]/Answer");
        Pointer.Release();
        // Time runs from the release, frame by frame, until the next line shows and the question
        // has gone.
        var begin = Clock.Time;
        while (!Sees("UI_Story/TalkText") || Sees("UI_DanceAskQuestion")) Loop.Frame();
        Assert.InRange(Clock.Time - begin, 0, 0.5);
    }

    [Fact]
    public void Two_quick_answers_are_one_and_the_way_off_the_floor_leads_to_the_map()
    {
        BeAsked();
        var coins = ItemManager.Instance.GetItemNum(DanceManager.Instance.DanceCoinID);
        TapTwice("UI_DanceAskQuestion/QuestionList[2]/Answer");
        // Had both taps counted, more than 12 coins would have come in.
        Assert.Equal(coins + 12, ItemManager.Instance.GetItemNum(DanceManager.Instance.DanceCoinID));

        Tap("UI_Story/BtnBack");
        Tap("UI_MessageBox/BtnOK");
        WaitFor("UI_DanceStage");
        // Long enough for a step that is still under way to open its window over the stage.
        Wait(30);
        Assert.False(Sees("UI_Story") || Sees("UI_DanceSelectEquip") || Sees("UI_ItemGet"));
        Assert.Null(TestServer.Saved<Dances>().Run);
    }

    [Fact]
    public void A_partner_who_waits_goes_on_where_the_dance_stands()
    {
        BeAsked();
        UI_DanceTransition.Open();
        WaitFor("UI_DanceTransition");
        Wait(1);
        Tap("UI_DanceTransition/BtnClose");
        WaitFor("UI_DanceAskQuestion", 30);
        // The earlier event is kept, so the dance was taken up again and not begun anew.
        Assert.Equal(4201, TestServer.Saved<Dances>().Run!.Events[$"{Opening}"]);
        Assert.False(UIManager.IsOpen("UI_DanceTransition"));
        Assert.Empty(Loop.Errors);
    }
}
