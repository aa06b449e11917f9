/*
 * Shows a heroine's next level gift worn by a figure and lets the player claim it. ShowNext picks
 * the gift and dresses the figure; Claim fetches it from the server and runs ShowNext again.
 */
namespace Hemline;

public partial class UI_RoleLevelUpReward
{
    /// When she has been given everything, the last gift stays to be seen.
    RoleLevelUpRewardData? reward;
    EquipItem? equip;
    SuitData? suit;
    CharacterModel? model;

    bool IsPending => character.RoleLevelUpDataNow != null;

    protected override void OnOpening() => ShowNext();

    void ShowNext()
    {
        reward = character.RoleLevelUpDataNow ?? character.RoleLevelUpRewardList.LastOrDefault();
        equip = reward == null ? null : EquipItemManager.CreateEquipItem(reward.Reward.TemplateID);
        suit = equip == null ? null : SuitTemplate.GetData(equip.SuitID);
        // This runs again after a claim, so the figure before is ended first.
        model?.End();
        model = Own(new CharacterModel(CharacterManager.CreateCharacter(character.Id), Clothes()));
    }

    /// The whole suit; a piece that belongs to none is shown alone.
    EquipItem[] Clothes() => suit != null
        ? Array.ConvertAll(suit.EquipTemplateIDs, EquipItemManager.Instance.GetOrCreateEquipItem)
        : equip != null ? [equip] : character.InitEquips;

    async void Claim()
    {
        if (character.RoleLevelUpDataNow is not { } next) return;
        if (!character.CanClaimReward)
        {
            MessageBox.ShowRoll(Texts.UI_RoleLevelUpReward.LevelUpRewardHint(next.Level), "lock");
            return;
        }
        var items = await Call(RoleLevelUpManager.Instance.RoleLevelUp(character.Id, next.Level));
        // RoleLevelUp has by now added the level to GotReward of the player's heroine, so the next
        // gift is looked up only after it.
        ShowNext();
        if (items.Length > 0) UI_ItemGet.Open(items);
    }
}
