namespace Hemline.Tests;

public class DropWayTests : PlayedGame
{
    /// Paid by the first stop of the road and by later ones.
    static int Piece => StageTemplate.Row(1010101).SS_Reward.Select(reward => reward.TemplateID).First(item => ItemDropTemplate.GetData(item) is { Stages.Length: > 1 });

    void Open()
    {
        UI_DropWay.Open(Piece);
        WaitFor("UI_DropWay");
    }

    [Fact]
    public void A_stage_that_pays_it_is_a_way_and_a_tap_leads_there()
    {
        int[] stages = ItemDropTemplate.Row(Piece).Stages;
        Assert.All(stages, id => Assert.Contains(StageTemplate.Row(id).SS_Reward, reward => reward.TemplateID == Piece));

        Open();
        var open = stages.Index().First(stage => new Stage(stage.Item).IsUnlock);
        Tap($"UI_DropWay/ContentList[{open.Index}]");
        WaitFor("UI_StageInfo");
        Assert.Equal(open.Item, UIManager.GetUI<UI_StageInfo>()!.stageID);

    }

    [Fact]
    public void A_shut_stage_says_so_and_leads_nowhere()
    {
        Open();
        var shut = ItemDropTemplate.Row(Piece).Stages.Index().First(stage => !new Stage(stage.Item).IsUnlock).Index;
        Tap($"UI_DropWay/ContentList[{shut}]");
        Wait(0.5);
        Assert.Equal("That stop isn’t open yet.", Text("UI_RollMessage/First/Text"));
        Assert.Equal((false, false), (UIManager.IsOpen("UI_DropWay"), UIManager.IsOpen("UI_StageInfo")));
    }
}
