/*
 * Lists a heroine's level gifts, those not yet taken first, then by level.
 */
namespace Hemline;

public partial class UI_RoleLevelUpRewardDesc
{
    RoleLevelUpRewardData[] rewards = [];

    protected override void OnOpening() => rewards = [.. character.RoleLevelUpRewardList.OrderBy(reward => reward.IsGot).ThenBy(reward => reward.Level)];
}

public partial class UI_RoleLevelUpRewardDesc_List_Item
{
    EquipItem Equip => EquipItemManager.Instance.GetOrCreateEquipItem(reward.Reward.TemplateID);
    bool IsAhead => !reward.IsGot && window.character.Level < reward.Level;
    /// <summary>
    /// At level 5 an untaken gift for 5 is ready, one for 6 still ahead.
    /// </summary>
    bool IsReady => !reward.IsGot && !IsAhead;
}
