namespace Hemline;

public partial class UI_ActivityStage_Details
{
    const int Best = 5;

    readonly Character heroine = Player.Me.CurrentShowCharacter;
    CharacterModel model = null!;
    RewardWare[] wares = [];
    Standing[] best = [];
    Standing? mine;
    int suit;

    /// After the last evening the counter is all that is left.
    bool IsShop => isShop || !ActivityStageBrushManager.IsOn;
    static bool HasAward => ActivityStageBrushManager.IsOpen && ActivityStageBrushManager.Instance.HasNews(ActivityStageBrushManager.Activity!);

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityStageBrushManager.Activity);

    protected override void OnOpening()
    {
        if (ActivityStageBrushManager.Activity is { } activity)
        {
            UI_Scene.Change_Scene_Background_Event.Fire(activity.BackgroundImage);
            wares = RewardWare.Of(activity, Exchange);
        }
        suit = RewardWare.SuitIn(wares);
        // She shows what the counter has.
        EquipItem[] shown = [.. wares.Select(ware => ware.Item).Where(item => EquipItemTemplate.GetData(item) != null).Select(EquipItemManager.Instance.GetOrCreateEquipItem)];
        model = Own(new CharacterModel(heroine, shown));
        Fetch();
    }

    /// The ranking doesn't wait for what the counter has: that can be refused.
    async void Fetch()
    {
        if (ActivityStageBrushManager.IsOn) Rank();
        await Call(ActivityStageBrushManager.Instance.GetActivityBrushData());
    }

    async void Rank() => (best, mine) = EventStandings.Of(await Call(Server.Stage.get_activity_word_rank(ActivityStageBrushManager.Activity!.ID, Best)));

    async Task Exchange(ActivityRewardData ware, int num) => UI_ItemGet.Open(await Call(ActivityStageBrushManager.Instance.BuyBrushReward(ware, num)));

    /// If she comes from the map, that is the way back.
    static void GoToStages()
    {
        if (UIManager.WayBack.FirstOrDefault()?.UIName == nameof(UI_ActivityStage)) UIManager.Return();
        else UI_ActivityStage.Open();
    }
}
