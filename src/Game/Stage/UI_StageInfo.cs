/*
 * Shows one contest before it is played, with its grade, rewards, ranking and ways in. OnOpening
 * builds the stage and the objects this window owns, then LoadData fills the drops at once and
 * both rankings when the server has answered. RefreshStageInfoEvent runs LoadData again, while
 * encores come back through ShowWhatIsNew, which leaves the rankings alone. Toggle follows the
 * tips windows through their event, so that OnOpen can bring them back.
 */
namespace Hemline;

public partial class UI_StageInfo
{
    /// <summary>
    /// Looked up by the numeric value of the grade, so the order has to match StagePingjia.
    /// </summary>
    static readonly string[] rosettes = ["icons/marks/rosette-c", "icons/marks/rosette-a", "icons/marks/rosette-s", "icons/marks/rosette-ss"];

    /// Money and experience come with every contest, so they aren't shown as something to look for.
    static readonly ItemType[] common =
        [ItemType.Gold, ItemType.FreeDiamond, ItemType.PayDiamond, ItemType.Exp, ItemType.AlbumCGShow, ItemType.PlayerTitle];

    Stage stage = null!;
    WaysIn ways = null!;
    CharacterModel heroine = null!;
    StageDropItemInfo[] drops = [];
    StageRankItemInfo[] world = [], friends = [];
    /// <summary>
    /// Until hasRanking is true, an empty ranking only means that no answer has come yet.
    /// </summary>
    bool isFriends, hasRanking;

    StagePingjia Grade => stage.Status?.pingjia ?? StagePingjia.F;
    bool IsTried => stage.Status != null;
    string Rosette => rosettes[(int)Grade];

    /// Which stop of which road it is.
    string Place => stage.StageInfo.Difficulty == StageDifficulty.Hard || ChapterTemplate.GetData(stage.StageInfo.ChapterID) is not { } road
        ? Texts.UI_StageInfo.HardText : Texts.UI_StageInfo.Stop(new Chapter(road).Name, stage.StageInfo.StageNum);
    /// <summary>
    /// Once the stage is completed, or when First_Reward is null or empty, the ordinary drops are
    /// shown instead.
    /// </summary>
    bool PaysFirstWin => !stage.IsCompleted && stage.StageInfo.First_Reward is { Length: > 0 };
    string RewardTitle => PaysFirstWin ? Texts.UI_StageInfo.FirstReward : Texts.UI_StageInfo.Rewards;
    StageRankItemInfo[] Ranking => isFriends ? friends : world;

    /// Only an answer can say so.
    bool IsNobodyThere => hasRanking && Ranking.Length == 0;
    /// <summary>
    /// A ranking that has arrived stays in view even if the line goes down later.
    /// </summary>
    bool IsRankingMissing => !hasRanking && (WasRefused || KelbraService.Instance.IsDown);
    string WhyMissing => KelbraService.Instance.IsDown ? Texts.NoLine.Title : Texts.NoLine.Refused;
    string NobodyYet => isFriends ? Texts.UI_StageInfo.NoFriends : Texts.UI_StageInfo.NoPlayers;

    protected override void RegisterEvents()
    {
        Listen(StageManager.RefreshStageInfoEvent, LoadData);
        // A tab of 0 means that she closed the tips, and OnOpen then leaves them closed.
        Listen(UI_StageTips.UpdateStageTipsCacheEvent, tab => Toggle = tab);
    }

    protected override void OnOpening()
    {
        stage = new(stageID);
        // The target goes in as a function, because LookForTarget clears checkTarget once it is
        // reached and an encore must see the current one.
        ways = Own(new WaysIn(stage, () => checkTarget, ShowWhatIsNew));
        heroine = Own(new CharacterModel(Player.Me.CurrentShowCharacter));
        StageManager.Instance.CurrentStageDifficulty = stage.StageInfo.Difficulty;
        if (ChapterTemplate.GetData(stage.StageInfo.ChapterID)?.BGMPath is { Length: > 0 } music) AudioManager.Instance.GoOnWith(music);
        UI_Scene.Change_Scene_Background_Event.Fire(stage.StageInfo.StageBackground);
        LoadData();
    }

    protected override void OnOpen()
    {
        LookForTarget();
        if (Toggle > 0) UI_StageTips_Simple.Open(stage, Toggle);
    }

    async void LoadData()
    {
        // Comes before the call, so that the rewards don't wait for the server.
        ShowRewards();
        var info = await Call(Server.Stage.getstageinfo(stageID));
        (world, friends, hasRanking) = (StageRankItemInfo.Order(info.world_rank, stageID), StageRankItemInfo.Order(info.friend_rank, stageID), true);
    }

    /// <summary>
    /// What an event adds joins only the ordinary drops, not the first reward; the common types are
    /// taken out of both.
    /// </summary>
    void ShowRewards() =>
        drops = [.. (PaysFirstWin ? stage.GetFirstDropItems() : stage.GetDropItems().Concat(FindsOfEvent())).Where(drop => !common.Contains(drop.Item.Type))];

    IEnumerable<StageDropItemInfo> FindsOfEvent() =>
        StageEvent.Finds(stage.StageInfo.Difficulty, (ulong)Clock.Now).Select(find => StageDropItemInfo.Of(find.TemplateID, ssOnly: false));

    /// The first win pays once, on whatever day.
    public bool IsDoubled(StageDropItemInfo drop) => !PaysFirstWin && StageEvent.Times(stage.StageInfo.Difficulty, drop.Item.TemplateID, (ulong)Clock.Now) > 1;

    void ShowWhatIsNew()
    {
        ShowRewards();
        LookForTarget();
    }

    void LookForTarget()
    {
        // Without a target the comparison with true fails, and nothing happens.
        if (checkTarget?.TellIfReached() == true) checkTarget = null;
    }

    public void ShowItem(ItemBase item)
    {
        if (item is EquipItem equip) UI_EquipInfo.Open(equip);
        else Gifts.LookInto(item.TemplateID);
    }

    public async void ShowPlayer(StageRankItemInfo place)
    {
        // A neighbour's words come from the game's own texts; for the others the server is asked
        // by openid.
        if (place.Neighbour is { } person) MessageBox.Info(place.Name, Localization.GetText(person.InfoIndex));
        else UI_PlayerView.Open(await Call(Server.Stage.getplayerview(place.Data.openid, stageID)));
    }
}
