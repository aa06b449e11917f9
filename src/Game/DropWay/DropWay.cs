namespace Hemline;

/// One way to come by an item. What the number means depends on the way: a stage, or just that there is one.
public sealed record DropWay(DropWayType Type, int Number, int TemplateID)
{
    /// What the player reads, the window that it leads to, the system that must be open for it, and which counter there sells it.
    sealed record Door(string Icon, string Name, string Window, string System = "", int Counter = 0);

    Door To => Type switch
    {
        DropWayType.Stage => new("map", Stage.AbbreViationName, nameof(UI_StageInfo)),
        DropWayType.Gacha => new("gacha", GachaManager.Instance.GetGachaData(Number)?.Name ?? "", nameof(UI_Gacha), "10"),
        DropWayType.EquipShop => new("hanger", Texts.UI_DropWay.EquipShopName, "UI_ClothShop"),
        DropWayType.WorkshopDecompose => new("scissors", Texts.UI_DropWay.WorkshopDecomposeName, "UI_Decompose", "12"),
        DropWayType.WorkshopDyeing => new("dye", Texts.UI_DropWay.WorkshopDyeingName, "UI_Dyeing", "13"),
        DropWayType.PVPShop => new("contest", Texts.UI_DropWay.PVPShopName, "UI_ExChangeShop", "4", Counter: 2003),
        DropWayType.AppreciationShop => new("heart", Texts.UI_DropWay.AppreciationShop, "UI_ExChangeShop", "5", Counter: 2002),
        DropWayType.SignIn => new("calendar", Texts.UI_DropWay.SignIn, "UI_SignIn"),
        DropWayType.Collection => new("album", Texts.UI_DropWay.Collection, "UI_Collection"),
        _ => new("more", Texts.UI_DropWay.Unknown, ""),
    };

    Stage Stage => new(Number);

    public string Icon => To.Icon;
    public string Name => To.Name;

    public string Hint => Type != DropWayType.Stage ? ""
        : Stage.StageInfo.Difficulty == StageDifficulty.Normal ? Texts.UI_StageInfo.NormalText : Texts.UI_StageInfo.HardText;

    /// Null if the player can go there now.
    public string? WhyNot => Type == DropWayType.Stage
        ? IsStageOpen ? null : Texts.Common.StageNotOpen
        : To.System == "" || SystemUnlockManager.Instance.IsSystemUnlock(To.System) ? null : SystemUnlockManager.Instance.UnlockTip(To.System);

    bool IsStageOpen =>
        Stage.IsUnlock
        && (ChapterTemplate.GetData(Stage.StageInfo.ChapterID) is not { PrevChapterID: > 0 and var earlier } || new Chapter(ChapterTemplate.Row(earlier)).ChapterIsComplete);

    /// All that lead to it now: counters and workshops first, then the stages. Events and shops that the town doesn't have yet sell nothing.
    public static IEnumerable<DropWay> Of(int item) =>
        (ItemDropTemplate.GetData(item) is { } row ? Of(row) : []).Concat(GachaManager.Instance.PoolsWith(item).Select(pool => new DropWay(DropWayType.Gacha, pool, item)));

    static IEnumerable<DropWay> Of(ItemDropData row) =>
        row.DropWays.Select(way => new DropWay(way.Key, way.Value, row.TemplateID)).Where(way => way.Number > 0 && way.To.Window != "")
            .Concat(row.Stages.Select(stage => new DropWay(DropWayType.Stage, stage, row.TemplateID)));

    /// With a number in mind, the player hears there when she has enough.
    public void Enter(int wanted)
    {
        if (Type == DropWayType.Stage)
        {
            // Perhaps she comes from another stage, whose advice has brought her here.
            UIManager.Close(nameof(UI_StageInfo));
            UI_StageInfo.Open(Number, wanted > 0 ? new(TemplateID, wanted, ItemManager.Instance.GetItemNum(TemplateID)) : null);
            return;
        }
        if (Type == DropWayType.Gacha)
        {
            UI_Gacha.Open(Number, wanted > 0 ? new(TemplateID, wanted, ItemManager.Instance.GetItemNum(TemplateID)) : null);
            return;
        }
        var param = new Parameters { ["templateID"] = TemplateID };
        if (wanted > 0) (param["targetCount"], param["formDropWay"]) = (wanted, true);
        if (To.Counter > 0) param["scenetype"] = To.Counter;
        UIManager.Open(To.Window, param);
    }
}
