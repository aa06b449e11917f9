namespace Hemline;

public partial class UI_TrainingHouse_Main
{
    const int TagEvery = 10, FloorsAPlace = 20;
    const float Outside = 700, UnitsASecond = 640;

    static readonly string[] places = ["scenes/tower-foot", "scenes/tower-works", "scenes/tower-lantern"];

    /// What has been shown so far: up to where all is tidied, and which floor can be entered. On the way up the second one waits for her.
    internal int done, open;

    /// How far she stands from the middle of her landing.
    internal float walker = Beside;
    bool isWalking;

    /// The highest floor comes first.
    TrainingHouseStageTemplateData[][] floors = [];
    int[] tags = [];

    /// She doesn't stand in the doorway.
    const float Beside = -280;

    static TrainingHouseManager Tower => TrainingHouseManager.Instance;

    internal string WalkerPicture => $"small/{Player.Me.CurrentShowCharacter.Row.SD}-{(isWalking ? "walk" : "idle")}";
    internal int Standing { get; private set; }

    bool IsTold => floors.Length > 0;
    bool IsOnTheWay => Tower.CurLevel < Tower.MaxLevel;
    string NextFloor => IsOnTheWay ? Texts.UI_TrainingHouse.CurLevelTip(Tower.CurLevel + 1) : Texts.UI_TrainingHouse.MaxLevel;

    /// Whoever comes in anew may have been here last in another season, and the tower knows only that one until the server has told.
    protected override string? WhyOver => floors.Length == 0 && !Has(nameof(anchor)) ? TrainingHouseManager.WhyNoWayIn : Tower.WhyOver;

    protected override void OnOpening() => ShowPlace(Math.Max(Tower.CurLevel, Tower.YesterdayMaxLevel));

    protected override async void OnOpen()
    {
        await Call(Tower.GetTrainingHouseData());
        floors = [.. Tower.Floors.Reverse()];
        tags = [.. Enumerable.Range(1, Tower.MaxLevel / TagEvery).Select(number => number * TagEvery).Reverse()];
        // These stairs may be left over from another season. In this one she begins at the foot.
        if (anchor > Tower.CurLevel) (anchor, place) = (Tower.CurLevel, null);
        // Whoever comes back from a door sees how the next one opens.
        var before = Has(nameof(anchor)) ? anchor : Tower.CurLevel;
        Stand(before);
        await Seconds(0);
        controls.StageList.ScrollTo(IndexOf(before + 1), Sight.End);
        if (place is { } looked && before == Tower.CurLevel) controls.StageList.Position = (float)looked;
        place = null;
        if (before < Tower.CurLevel) await ClimbOn();
        if (Tower.CacheData is { } cache) AskToGoOn(cache.CurStageID);
    }

    protected override void OnClose() => (anchor, place) = (done, controls.StageList.Position);

    void Stand(int level)
    {
        (done, open, Standing) = (level, level + 1, Math.Min(level + 1, Tower.MaxLevel));
        ShowPlace(level);
    }

    /// Drawers at the foot, the works of the clock above them, and the lantern at the top.
    internal static void ShowPlace(int level) => UI_Scene.Change_Scene_Background_Event.Fire(places[Math.Min(level / FloorsAPlace, places.Length - 1)]);

    int IndexOf(int level) => Math.Max(0, Array.FindIndex(floors, floor => floor[0].Level == Math.Min(level, Tower.MaxLevel)));

    internal bool IsNear(int tag) => Tower.CurLevel / TagEvery == tag / TagEvery;
    internal void GoTo(int tag) => controls.StageList.ScrollTo(IndexOf(tag), Sight.End, isSmooth: true);

    // The way up

    /// The wheel turns by a tooth: she leaves through the tidied landing, and the next door opens before her.
    async Task ClimbOn()
    {
        using var block = Block();
        done = Tower.CurLevel;
        AudioManager.Instance.PlaySound("sound/effects/wheel_tooth");
        await Seconds(0.3);
        await Walk(to: Outside);
        if (done < Tower.MaxLevel)
        {
            Standing = done + 1;
            controls.StageList.ScrollTo(IndexOf(Standing), Sight.End, isSmooth: true);
            walker = -Outside;
            await Seconds(0.5);
            await Walk(to: Beside);
        }
        AudioManager.Instance.PlaySound("sound/effects/tower_door");
        Stand(done);
        Openings++;
        walker = Beside;
    }

    internal int Openings { get; private set; }

    async Task Walk(float to)
    {
        var (from, start, seconds) = (walker, Clock.Time, Math.Abs(to - walker) / UnitsASecond);
        isWalking = true;
        while (walker != to)
        {
            await Seconds(0);
            walker = float.Lerp(from, to, Math.Min(1, (float)((Clock.Time - start) / seconds)));
        }
        isWalking = false;
    }

    // Doors

    internal void Choose(TrainingHouseStageTemplateData stage)
    {
        if (stage.StageType != TrainingHouseStageType.Reward) UI_TrainingHouse_Stage.Open(stage.StageID);
        else if (stage.Level > open) Refuse(Texts.UI_TrainingHouse.UnlockPreStageTip);
        else if (Tower.GetScore(stage.StageID) != TrainingHouseScoreType.None) Refuse(Texts.UI_TrainingHouse.RewardStageAgainTip);
        else if (Tower.RemainCount < stage.CompleteCost) TrainingHouseUtility.OpenBuyTicketConfirmPanel(stage);
        else UI_TrainingHouse_Gift.Open(stage.StageID);
        ClimbWhenDone();
    }

    /// A door that is done without leaving the stairs.
    async void ClimbWhenDone()
    {
        await Call(UIManager.Uncovered(this));
        if (done < Tower.CurLevel) await ClimbOn();
    }

    static void Refuse(string why)
    {
        AudioManager.Instance.PlaySound("sound/effects/not_possible");
        MessageBox.ShowRoll(why, "lock");
    }

    /// Only her word ends what she has begun, not a touch beside the box.
    void AskToGoOn(int stageID) => MessageBox.Show(
        Texts.Common.SystemPrompt, Texts.UI_TrainingHouse.HasCacheTip, UI_MessageBox.Buttons.OKCancel, () => UI_TrainingHouse_ChangeEquip.Open(stageID), () => Drop(stageID),
        btnMaskCloseFlag: false, btnCloseFlag: false);

    async void Drop(int stageID) => await Call(Tower.ExitStage(stageID));
}

public partial class UI_TrainingHouse_Main_StageList_Item
{
    string Title => $"{Texts.UI_TrainingHouse.LevelFormat(floor[0].Level)}   {Localization.GetText(floor[0].StageNameIndex)}";
    bool IsHere => window.Standing == floor[0].Level;

    /// Where two doors stand, she keeps further out, and three make room for her.
    float Side => floor.Length > 1 ? 290 : 430;
    float DoorsAside => floor.Length > 2 ? 100 : 0;
    int Openings => IsHere ? window.Openings : 0;

    /// The row stands for every floor in turn, and most have one door.
    TrainingHouseStageTemplateData Other(int door) => floor.ElementAtOrDefault(door) ?? floor[0];
}
