/*
 * Offers heroines who can still be bought, each as a figure among the seeds. OnOpening builds the
 * seeds and reads one price for whichever is chosen. Sow checks the lock, then the rubies, then
 * asks; only the callback of that question reaches Buy, which opens the reveal for the heroine it
 * gets back.
 */
namespace Hemline;

public partial class UI_SeedShop
{
    HeroineModel[] seeds = [];
    RoleUnlockData? price;
    int place;

    Character Chosen => seeds[place].Character;
    static bool IsOpen => SeedShopManager.Instance.IsCharacterBuyUnlock;
    bool HasNext => place + 1 < seeds.Length;
    string StageName => Localization.GetText(StageTemplate.Row(price!.StageID).StageNameIndex);
    string How => IsOpen ? Localization.GetText(Chosen.Row.UnLockDescriptionIndex01) : Texts.UI_SeedShop.IsUnLock(StageName);

    protected override void OnOpening()
    {
        UI_Scene.Change_Scene_Background_Event.Fire(controls.BackgroundImagePath);
        seeds = [.. CharacterTemplate.All.Where(row => CharacterManager.Instance.CharacterHaveFlag(row.Id)).Select(Show)];
        // Stays null when the list is empty, so StageName and Sow, which read it unchecked, need
        // at least one seed.
        price = seeds.Length > 0 ? SeedShopManager.Instance.CharacterBuyUnlockData : null;
    }

    /// On the packet she wears her best.
    HeroineModel Show(CharacterItemData row)
    {
        var heroine = CharacterManager.CreateCharacter(row.Id);
        // A row whose ShowSuitID finds no suit falls back to her first clothes.
        var suit = SuitTemplate.GetData(row.ShowSuitID)?.EquipTemplateIDs ?? row.InitEquips;
        return new(heroine, Own(new CharacterModel(heroine, suit.Select(EquipItemManager.CreateEquipItem))));
    }

    public void GoTo(HeroineModel seed) => controls.Selector.ScrollTo(Array.IndexOf(seeds, seed), Sight.Middle, isSmooth: true);

    void Sow()
    {
        // Kept because place may change while the question is open, and the callback must buy the
        // heroine it named.
        var her = Chosen;
        if (!IsOpen)
        {
            MessageBox.Show(Texts.Common.Attention, Texts.UI_SeedShop.IsUnLock(StageName));
            AudioManager.Instance.PlaySound("sound/effects/twinkle");
        }
        else if (Utility.CanPay(ItemID.Ruby, price!.CostRuby)) UI_DiamondBuyHint.Open(Texts.UI_SeedShop.Ask(her.Name), price.CostRuby, () => Buy(her), picture: her.Row.Icon);
    }

    async void Buy(Character her)
    {
        if (await Call(SeedShopManager.Instance.GetBuyRole(her.Id)) is { } heroine) UI_CharacterShow.Open(heroine);
    }
}
