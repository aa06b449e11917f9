namespace Hemline;

/// One way to come by an item. What the number means depends on the way: a stage, or just that there is one.
public sealed record DropWay(DropWayType Type, int Number, int TemplateID)
{
    static readonly DropWayType[] counters = [DropWayType.EquipShop, DropWayType.PVPShop, DropWayType.TrainingHouseShop, DropWayType.AppreciationShop, DropWayType.GachaShop];

    /// What the player reads, the window that it leads to, the system that must be open for it, and which counter there sells it.
    sealed record Door(string Icon, string Name, string Window, string System = "", int Counter = 0);

    Door To => Type switch
    {
        DropWayType.Stage => new("map", Stage.AbbreViationName, nameof(UI_StageInfo)),
        DropWayType.Gacha => new("gacha", GachaManager.Instance.GetGachaData(Number)?.Name ?? "", nameof(UI_Gacha), "10"),
        DropWayType.EquipShop => new("hanger", Shop(ExChangeShopInfo.Draper), nameof(UI_ClothShop), Counter: ExChangeShopInfo.Draper),
        DropWayType.GachaShop => new("ticket", Shop(ExChangeShopInfo.Trunk), nameof(UI_ExChangeShop), Counter: ExChangeShopInfo.Trunk),
        DropWayType.TrainingHouseShop => new("clock", Shop(ExChangeShopInfo.Tower), nameof(UI_ExChangeShop), "27", ExChangeShopInfo.Tower),
        DropWayType.TrainingHouse => new("clock", Texts.UI_MainCity.Tower, nameof(UI_TrainingHouse_Main), TrainingHouseManager.OwnSystem),
        DropWayType.WorkshopCompose => new("needle", Texts.UI_DropWay.WorkshopComposeName, nameof(UI_Compose), "11"),
        DropWayType.DollWorkshop => new("doll", Texts.UI_DropWay.DollWorkshopName, nameof(UI_DollWorkshop), "26"),
        DropWayType.WorkshopDecompose => new("scissors", Texts.UI_DropWay.WorkshopDecomposeName, nameof(UI_Decompose), "12"),
        DropWayType.WorkshopDyeing => new("dye", Texts.UI_DropWay.WorkshopDyeingName, nameof(UI_Dyeing), "13"),
        DropWayType.PVPShop => new("contest", Shop(ExChangeShopInfo.Arena), nameof(UI_ExChangeShop), "4", ExChangeShopInfo.Arena),
        DropWayType.AppreciationShop => new("heart", Shop(ExChangeShopInfo.Contest), nameof(UI_ExChangeShop), "5", ExChangeShopInfo.Contest),
        DropWayType.RandomShop => new("shop", Texts.UI_MainCity.Shop, nameof(UI_Shop)),
        DropWayType.TollBox => new("shop", Localization.GetText("RandomShop.4001"), nameof(UI_RandomShop)),
        DropWayType.Activity => new("events", Localization.GetText(ActivityMainTemplate.Row(Number).TopicNameIndex), nameof(UI_Activity)),
        DropWayType.SignIn => new("calendar", Texts.UI_DropWay.SignIn, nameof(UI_SignIn)),
        DropWayType.Collection => new("album", Texts.UI_DropWay.Collection, nameof(UI_Collection), "22"),
        DropWayType.Other => new("medal", Texts.UI_Mission.Achievements, nameof(UI_Mission), "17"),
        _ => new("more", Texts.UI_DropWay.Unknown, ""),
    };

    static string Shop(int counter) => Localization.GetText(ExChangeBaseTemplate.Row(counter).ShopName);
    Stage Stage => new(Number);

    public string Icon => To.Icon;
    public string Name => To.Name;

    public string Hint => Type == DropWayType.RandomShop ? UI_Shop.NameOf(GiftShopTemplate.Row(Number).ShopID)
        : Type != DropWayType.Stage ? ""
        : Stage.StageInfo.Difficulty == StageDifficulty.Normal ? Texts.UI_StageInfo.NormalText : Texts.UI_StageInfo.HardText;

    /// Null if the player can go there now.
    public string? WhyNot => Type == DropWayType.Stage
        ? IsStageOpen ? null : Texts.Common.StageNotOpen(Stage.AbbreViationName)
        : To.System == "" || SystemUnlockManager.Instance.IsSystemUnlock(To.System) ? null : SystemUnlockManager.Instance.UnlockTip(To.System);

    bool IsStageOpen =>
        Stage.IsUnlock
        && (ChapterTemplate.GetData(Stage.StageInfo.ChapterID) is not { PrevChapterID: > 0 and var earlier } || new Chapter(ChapterTemplate.Row(earlier)).ChapterIsComplete);

    /// All that lead to it now: counters that sell it first, then the tower and the stages, the Trunk, where luck decides, and last what she can do herself. What the town doesn't have yet leads nowhere.
    public static IEnumerable<DropWay> Of(int item)
    {
        var row = ItemDropTemplate.GetData(item);
        return counters.Select(type => new DropWay(type, 1, item)).Where(way => way.IsSoldNow)
            .Concat(IsInTollBox(item) ? [new DropWay(DropWayType.TollBox, 1, item)] : [])
            .Concat(ActivityManager.SellersOf(item).Select(activity => new DropWay(DropWayType.Activity, activity.ID, item)))
            .Concat(row?.DropWays.Where(way => way.Value > 0 && !counters.Contains(way.Key)).Select(way => new DropWay(way.Key, way.Value, item)) ?? [])
            .Where(way => TemplateStore.Has(way.To.Window))
            .Concat(TrainingHouseManager.Gives(item) ? [new DropWay(DropWayType.TrainingHouse, 1, item)] : [])
            .Concat(row?.Stages.Select(stage => new DropWay(DropWayType.Stage, stage, item)) ?? [])
            .Concat(GachaManager.Instance.PoolsWith(item).Select(pool => new DropWay(DropWayType.Gacha, pool, item)))
            .Concat(AchievementTemplate.All.Where(step => step.Item?.TemplateID == item).Select(step => new DropWay(DropWayType.Other, step.ID, item)))
            .Concat(CollectionManager.GetBluePrintSuits().Where(suit => LeadsTo(suit.WaWaPaper, item)).Select(suit => new DropWay(DropWayType.Collection, suit.ID, item)))
            .Concat(GiftShopTemplate.All.Where(pack => pack.IsOneOfAKind && pack.TemplateID == item && IsThere(pack)).Select(pack => new DropWay(DropWayType.RandomShop, pack.ID, item)))
            .Concat(InWorkshop(item).Select(type => new DropWay(type, 1, item)).Where(way => TemplateStore.Has(way.To.Window)));
    }

    /// The pattern itself, or what is made from it as long as she lacks the pattern.
    static bool LeadsTo(int pattern, int item) =>
        pattern == item || BlueprintTemplate.GetData(pattern)?.EquipTemplateID == item && !Player.Me.HaveBlueprint(pattern);

    /// The tables at which it is made, or left over.
    static IEnumerable<DropWayType> InWorkshop(int item)
    {
        if (WorkshopManager.Instance.GetBlueprintOf(item) is { IsListed: true } pattern) yield return pattern.IsDoll ? DropWayType.DollWorkshop : DropWayType.WorkshopCompose;
        if (WorkshopManager.Instance.GetDyeingBlueprintsByTarget(item).Any()) yield return DropWayType.WorkshopDyeing;
        if (item != ItemID.Gold && EquipDecomposeTemplate.All.Any(piece => piece.FixedDrop.Any(left => left.TemplateID == item) || piece.RandomDrop.Any(left => left.TemplateID == item)))
            yield return DropWayType.WorkshopDecompose;
    }

    /// Whether it lies in the toll box today.
    static bool IsInTollBox(int item) =>
        RandomShopBaseTemplate.GetEnableShopData(RandomShopBaseTemplate.TollBox, (ulong)Clock.Now) != null
        && Enum.GetValues<ShopStatus>().Any(page => TollBoxWareTemplate.LyingThere(page, (ulong)Clock.Now).Any(ware => ware.TemplateID == item));

    static bool IsThere(GiftShopTemplateData pack) =>
        pack.StartTime <= (ulong)Clock.Now && (ulong)Clock.Now <= pack.EndTime && pack.HasDay((ulong)Clock.Now);

    bool IsSoldNow =>
        (Type == DropWayType.EquipShop || ExchangeDoor.Of(To.Counter) is { IsThere: true, HasRoom: true })
        && ExChangeItemsTemplate.GetAllDatasInTime(To.Counter, (ulong)Clock.Now).Any(ware => ware.TemplateID == TemplateID);

    /// With a number in mind, the player hears there when she has enough.
    public void Enter(int wanted)
    {
        var target = wanted > 0 ? new ItemTarget(TemplateID, wanted, ItemManager.Instance.GetItemNum(TemplateID)) : null;
        switch (Type)
        {
            // Perhaps she comes from another stage, whose advice has brought her here.
            case DropWayType.Stage:
                UIManager.Close(nameof(UI_StageInfo));
                UI_StageInfo.Open(Number, target);
                break;
            case DropWayType.Gacha: UI_Gacha.Open(Number, target); break;
            case DropWayType.RandomShop when ItemManager.Instance.HaveItem(TemplateID): break;
            case DropWayType.RandomShop: UI_Shop.Open(GiftShopTemplate.Row(Number).ShopID, Number); break;
            case DropWayType.TollBox: UI_RandomShop.Open(TemplateID); break;
            case DropWayType.TrainingHouse: TrainingHouseManager.Instance.Enter(); break;
            case DropWayType.Other: UI_Mission.Open(UI_Mission.Lasting); break;
            case DropWayType.Activity: ActivityManager.EnterFor(ActivityMainTemplate.Row(Number), TemplateID); break;
            case DropWayType.SignIn: UI_SignIn.Open(target); break;
            case DropWayType.Collection: UI_Collection.Open(WawaBluePrint: true, suitID: Number); break;
            // Perhaps she comes from another pattern, which takes this piece. It waits for her on the way back.
            case DropWayType.WorkshopCompose:
                UIManager.Close(nameof(UI_Compose));
                UI_Compose.Open(TemplateID, Math.Max(1, wanted), wanted > 0, target);
                break;
            case DropWayType.WorkshopDyeing:
                UIManager.Close(nameof(UI_Dyeing));
                UI_Dyeing.Open(TemplateID, Math.Max(1, wanted), wanted > 0, target);
                break;
            case DropWayType.DollWorkshop: UI_DollWorkshop.Open(TemplateID, target); break;
            case DropWayType.WorkshopDecompose: UI_Decompose.Open(target); break;
            case DropWayType.EquipShop: UI_ClothShop.Open(TemplateID, Math.Max(1, wanted), target); break;
            case var type when counters.Contains(type): UI_ExChangeShop.Open(To.Counter, templateID: TemplateID, targetCount: wanted, checkTarget: target); break;
            default: UIManager.Open(To.Window, wanted > 0 ? new() { ["templateID"] = TemplateID, ["targetCount"] = wanted, ["formDropWay"] = true } : new() { ["templateID"] = TemplateID }); break;
        }
    }
}
