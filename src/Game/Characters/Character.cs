namespace Hemline;

/// A heroine of the player.
public sealed class Character : CharacterBase
{
    public Character(CharacterItemData row)
    {
        Row = row;
        (Id, LayerID) = (row.Id, row.LayerID);
        (Name, Description) = (Localization.GetText(row.NameIndex), Localization.GetText(row.DescriptionIndex));
        CurrentEquipSolution = EquipSolution1;
    }

    public CharacterItemData Row { get; }
    public EquipSolution EquipSolution1 { get; } = new(1);
    public EquipSolution EquipSolution2 { get; } = new(2);

    /// All that she has learnt since her first day.
    public ulong Exp { get; set; }
    public int ModifyNameCount { get; set; }

    /// The levels whose reward she has been given.
    public int[] GotReward { get; set; } = [];

    public override int Level => RoleLevelUpManager.Instance.GetRoleLevel((int)Exp);

    public override EquipItem[] DefaultEquips => Array.ConvertAll(Row.DefaultEquips, EquipItemManager.Instance.GetOrCreateEquipItem);

    /// What the player still has of the clothes in which she came.
    public EquipItem[] InitEquips => [.. Row.InitEquips.Select(EquipItemManager.Instance.GetEquipItem).OfType<EquipItem>()];
    protected override IEnumerable<EquipItem> Wardrobe => InitEquips.Concat(EquipItemManager.Instance.GetItems());

    public LevelGift[] RoleLevelUpRewardList =>
    [
        .. RoleLevelUpTemplate.All.Where(level => level.RewardOf(Id) != null)
            .Select(level => new LevelGift(level.RewardOf(Id)!, level.Level, GotReward.Contains(level.Level), Level >= level.Level)),
    ];

    /// The first reward that she hasn't been given.
    public LevelGift? RoleLevelUpDataNow => RoleLevelUpRewardList.FirstOrDefault(reward => !reward.IsGot);

    /// Her skills can rise. On her first level she is still finding the kettle.
    public bool CanRaiseSkills => Level > 1 && SkillLevel < RoleLevelUpTemplate.Row(Level).SkillLevel_Limit;
    public bool CanClaimReward => RoleLevelUpDataNow is { IsReached: true };

    /// As the server describes her now.
    public void Take(LoginResponseData_Character data)
    {
        EquipSolution1.ClearAllEquip();
        foreach (var equip in data.equips.Select(EquipItemManager.Instance.GetEquipItem).OfType<EquipItem>()) EquipSolution1.AddEquip(equip);
        // Until the player calls her something else, the server sends the key of her own name.
        Name = data.name == Row.NameIndex ? Localization.GetText(data.name) : data.name;
        (Exp, SkillLevel) = (data.exp, (int)data.skill);
        (ModifyNameCount, Birthday) = (data.modify_name_count, data.birthday);
        GotReward = data.reward ?? GotReward;
        SetSkill();
    }

    /// She has the skills that her level allows.
    public void SetSkill() =>
        Skills = [.. Row.Skills.Where(skill => Level >= skill.Value).Select(skill => new NewSkill(NewSkillTemplate.Row(skill.Key), this))];
}
