/*
 * Hands out a heroine's level gifts one at a time: each claim is awaited, then ShowNext reads her
 * again and replaces gift and figure together.
 */
namespace Hemline;

public partial class UI_RoleLevelUpReward
{
    LevelGift? gift;
    CharacterModel model = null!;

    protected override void OnOpening() => ShowNext();

    void ShowNext()
    {
        gift = character.RoleLevelUpDataNow ?? character.RoleLevelUpRewardList.LastOrDefault();
        // Still null when OnOpening makes the first call.
        model?.End();
        model = Own(new CharacterModel(CharacterManager.CreateCharacter(character.Id), character.DressAround(gift?.Clothes ?? character.InitEquips)));
    }

    async void Claim()
    {
        var items = await Call(RoleLevelUpManager.Instance.RoleLevelUp(character.Id, gift!.Level));
        ShowNext();
        if (items.Length > 0) UI_ItemGet.Open(items);
    }
}
