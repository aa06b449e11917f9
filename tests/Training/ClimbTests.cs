namespace Hemline.Tests;

/// The tower as a player climbs it, with the boards as they are.
public class ClimbTests : PlayedGame
{
    const string Stairs = "UI_TrainingHouse_Main", Board = "UI_Match3_GameUI", Riddle = "UI_TrainingHouse_ChangeEquip", Show = "UI_TrainingHouse_StageFight";

    static TrainingHouseManager Tower => TrainingHouseManager.Instance;

    public ClimbTests()
    {
        // She knows how boards are played.
        foreach (var level in LevelTemplate.All) PlayerPrefsEX.SetBool($"UI_Match3_GameUI.Guide_{level.ID}", true, isGlobal: false);
        Tap("UI_MainCity/BtnTower");
        WaitFor("UI_ScreemImage");
        Tap("UI_ScreemImage/MainBtn");
        WaitFor(Stairs);
    }

    [Fact]
    public void Each_door_opens_the_next_and_what_she_owns_or_finds_on_the_way_gets_her_through_the_riddles()
    {
        while (Tower.CurLevel < 10) Pass(Tower.Floors[Tower.CurLevel]);
        Expect(Stairs + "/CurLevelText", "Next: floor 11");
        Assert.Equal(TrainingHouseScoreType.A, Tower.GetScore(10031));
    }

    /// On her first day of climbing, and on a later one.
    [Theory, InlineData(0), InlineData(2)]
    public void Midnight_pays_for_the_floor_that_she_has_reached_though_she_has_not_been_back_since(int yesterday)
    {
        TestServer.Do(player => (player.Get<GameServer.TowerToday>(Every.Day).Level, player.Get<GameServer.Tower>().Level) = (yesterday, 14));
        Restart();
        TestServer.Current.Clock.Skip(Calendar.DaySeconds);
        Wait(15);
        Assert.Equal((true, 14), (Tower.CanGetTrainingHouseReward, Tower.YesterdayMaxLevel));
    }

    /// Either the tower hasn't heard of it, or it has, and only the answer got lost.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_help_that_was_used_while_the_line_was_down_is_paid_for_once(bool hasArrived)
    {
        const int AllAttempts = 6, Board = 10011;
        Finish(Server.Developer.additem(TrainingHouseItem.BoomSingle, 2));
        var pincushions = ItemManager.Instance.GetItemList(TrainingHouseItem.BoomSingle, removeInvalidTime: true).Single();
        Finish(Tower.SendUseItem(Board, pincushions));
        if (hasArrived) TestServer.Current.Faults.LoseNextAnswers(AllAttempts);
        else TestServer.Current.Faults.RefuseNext("traininghouse/match_item_confirm", ErrorCode.NoAnswer);
        _ = Tower.SendMatchItemConfirm(isUsed: true);

        // The next one is taken before anybody has noticed that the line is back.
        Wait(0.5);
        Finish(Tower.SendUseItem(Board, pincushions));
        Wait(120);
        Assert.Equal(1, pincushions.Num);
        Finish(Tower.SendMatchItemConfirm(isUsed: false));
        Assert.Equal(1, pincushions.Num);
    }

    void Pass(TrainingHouseStageTemplateData[] floor)
    {
        foreach (var (number, door) in floor.Index())
        {
            Tap($"{Stairs}/StageList[{Tower.MaxLevel - door.Level}]/{(number == 0 ? "Door" : $"Door{number + 1}")}");
            if (door.StageType == TrainingHouseStageType.Match) Tidy();
            if (door.StageType == TrainingHouseStageType.Clothes) Solve();
            // Whatever she has won is looked at and put away.
            do
            {
                Key("Escape");
                Wait(1);
            }
            while (!IsOnStairs);
            Wait(0.5);
            WaitFor(Stairs);
        }
    }

    static bool IsOnStairs => UIManager.IsOpen(Stairs) && !UIManager.IsOpen("UI_ItemGet") && !UIManager.IsOpen("UI_TrainingHouse_Gift");

    void Enter(string window)
    {
        WaitFor("UI_TrainingHouse_Stage");
        Tap("UI_TrainingHouse_Stage/StartBtn");
        WaitFor(window);
    }

    void Tidy()
    {
        Enter(Board);
        var board = (Board)Find(Board + "/Board");
        // The same moves would lose the same board again.
        var tries = 0;
        do
        {
            if (UIManager.IsOpen("UI_Match3_Failed")) Tap("UI_Match3_Failed/BtnOnceAgain");
            Wait(4);
            var player = new CarefulPlayer(board.Game!, new(++tries), mood: 1);
            while (board.Game!.State == Match3GameState.Playing)
            {
                var (from, to) = player.ChooseMove();
                Drag($"{Board}/Board/{BoardLayout.Name(from)}", 110 * (Grid.X(to) - Grid.X(from)), 110 * (Grid.Y(to) - Grid.Y(from)));
                while (board.IsPlaying && board.Game.State != Match3GameState.Win) Wait(0.1);
            }
            Wait(2);
        }
        while (board.Game.State != Match3GameState.Win);
        WaitFor("UI_Match3_Complete", patience: 60);
    }

    /// She tries on what hangs there until something fits. If she lacks a piece, the hanger that lay behind an earlier door brings it.
    void Solve()
    {
        Enter(Riddle);
        // The first time, Imani says what is behind such a door.
        for (Wait(1); UIManager.IsOpen("UI_Npc_Talk"); Wait(0.5)) Tap("UI_Npc_Talk/NextBtn");
        if (TrainingHouseStageTemplate.Row(Tower.CacheData!.CurStageID).StageEquipIDs.All(ItemManager.Instance.HaveItem))
            for (var piece = 0; Tower.CacheData.WoreIDs.Count == 0; piece++, Wait(2)) Tap($"UI_EquipList/Drawer/EquipList[{piece}]");
        else
        {
            Tap(Riddle + "/ItemBtn");
            WaitFor("UI_TrainingHouse_ItemUse");
            Tap("UI_TrainingHouse_ItemUse/ConfirmBtn");
            Wait(4);
        }
        Tap(Riddle + "/BtnStart");
        WaitFor(Show);
        Tap(Show + "/BtnSkip");
        Tap(Show + "/BtnClose");
    }
}
