namespace Hemline;

/// A stage as the windows see it: its row, its rival, and how far the player is with it.
public sealed class Stage(StageData row)
{
    Monster? monster;

    public Stage(int id) : this(StageTemplate.Row(id)) { }

    public StageData StageInfo => row;
    public int ID => row.StageID;
    public string Name => Localization.GetText(row.StageNameIndex);
    public string AbbreViationName => Localization.GetText(row.StageAbbreViationNameIndex);
    public string Description => Localization.GetText(row.DescriptionIndex);
    public string ClearTips => Localization.GetText(row.ClearTips);
    public string A_RecommendTips => Localization.GetText(row.A_RecommendTipsIndex);
    public string SS_RecommendTips => Localization.GetText(row.SS_RecommendTipsIndex);

    /// A map has dozens of stages, so a rival is dressed when somebody first looks at her.
    public Monster Monster => monster ??= new(MonsterTemplate.Row(row.NPCID));

    /// Attempts a day. Without a limit there are always some left.
    public int Limit => row.Limit == -1 ? int.MaxValue : row.Limit;

    public int TriesLeft => Limit - (Status?.count ?? 0);

    /// The attributes by which it judges.
    public int[] Topic => field ??= [.. row.Atrributes.Select(topic => topic.Key)];

    public int Score_A => row.ScoreFor(StagePingjia.A);
    public int Score_S => row.ScoreFor(StagePingjia.S);
    public int Score_SS => row.ScoreFor(StagePingjia.SS);

    /// The stories around it, or 0.
    public int StoryBefore => GuideManager.Instance.OnHerRoad(row.StoryID);
    public int StoryAfter => GuideManager.Instance.OnHerRoad(row.NextStoryID);

    public StageStatusData? Status => StageManager.Instance.GetStageStatusData(ID);
    public bool IsUnlock => StageManager.Instance.IsStageUnlock(ID);
    public bool IsCompleted => StageManager.Instance.IsStageCompleted(ID);
    public string UnlockTips => Tips(Texts.Common.StageUnlockTips.PreStageFormat);

    public decimal GetNpcScore() => row.Judge(Monster.CurrentEquipSolution!.EquipItems).GetTotalScore() * (decimal)Monster.ScoreScale;

    /// What hangs in her wardrobe and would have helped most. What she seems to wear already isn't missing: her own hair hangs there, too.
    public EquipItem[] Missing(CharacterBase heroine, EquipItem[] worn)
    {
        var covered = worn.Covered();
        EquipItem[] own = [.. heroine.DefaultEquips.Where(equip => !equip.Position.Meets(covered))];
        return EquipOrder.Missing(row, worn, EquipItemManager.Instance.GetItems()
            .Where(equip => (equip.RoleSpecific == 0 || equip.RoleSpecific == heroine.Id) && !Array.Exists(own, equip.LooksLike)));
    }

    /// What the best grade pays. Pieces that no lower grade pays come last.
    public IEnumerable<StageDropItemInfo> GetDropItems()
    {
        var lower = row.F_Reward.Concat(row.A_Reward).Concat(row.S_Reward).Select(reward => reward.TemplateID).ToHashSet();
        return row.SS_Reward.Select(reward => StageDropItemInfo.Of(reward.TemplateID, !lower.Contains(reward.TemplateID))).OrderBy(drop => drop.SSOnly);
    }

    public IEnumerable<StageDropItemInfo> GetFirstDropItems() =>
        row.First_Reward.Select(reward => StageDropItemInfo.Of(reward.TemplateID, ssOnly: false, isFirstDrop: true));

    string Tips(Func<string, string> format)
    {
        var names = row.UnlockCondition.Where(id => id != 0).Select(id => new Stage(id).Name).ToArray();
        return names.Length == 0 ? "" : format(string.Join(", ", names));
    }
}

/// Something that a stage can pay, and how many of it the player has.
public sealed record StageDropItemInfo(ItemBase Item, bool SSOnly, bool IsFirstDrop)
{
    public static StageDropItemInfo Of(int templateID, bool ssOnly, bool isFirstDrop = false)
    {
        var item = ItemManager.CreateItem(templateID) ?? throw new MissingRow("ItemTemplate", templateID);
        item.Num = ItemManager.Instance.GetItemNum(templateID);
        return new(item, ssOnly, isFirstDrop);
    }
}

/// The rival of a stage. She wears what her row says, and the face that goes with her figure.
public sealed class Monster : CharacterBase
{
    readonly string words;

    public Monster(MonsterData row)
    {
        (words, Portrait) = (row.Name, row.HalfIcon);
        (Id, LayerID, Name) = (row.ID, row.LayerID, Localization.GetText(row.Name));
        (Level, SkillLevel, ScoreScale) = (row.Level, row.SkillLevel, row.ScoreScale);
        NotShowRealEquip = true;
        CurrentEquipSolution = new(1);
        foreach (var id in row.EquipList) EquipOn(EquipItemManager.Instance.GetOrCreateEquipItem(id));
    }

    /// What the points of her outfit are multiplied by.
    public float ScoreScale { get; }

    /// Half of her, as the town knows her.
    public string Portrait { get; }

    /// Who walks on the stage. Some send somebody else, and then it says so.
    public string OnStage => Localization.Find($"{words}.wearer") != null ? Texts.UI_NewFight.ByProxy(Name) : Name;

    /// When they meet ("intro"), and when she has lost. For some contests and some heroines she has words of their own.
    public string Say(string when, CharacterBase to) =>
        Localization.Find($"stage.{Id}.{when}") ?? (to is Character heroine ? Localization.Find($"{words}.{heroine.Row.SD}.{when}") : null) ?? Localization.Find($"{words}.{when}") ?? "";

    /// When she has won. Whoever loses to her again hears something else, and some heroines what is meant for them alone.
    public string SayWon(CharacterBase to)
    {
        var (own, count) = (to is Character heroine ? Localization.Find($"{words}.{heroine.Row.SD}.win.1") : null, Localization.CountOf($"{words}.win."));
        var turn = InTurn.Next($"{words}.win", own == null ? count : count + 1);
        return turn == count ? own! : Localization.OneOf($"{words}.win.", turn);
    }
}
