/*
 * Offers the heroines and fires the chosen one's id to both windows that can change who wears the
 * clothes.
 */
namespace Hemline;

public partial class UI_Suit_ChangeCharacter
{
    CharacterItemData[] heroines = [];

    /// She who wears it now comes first.
    protected override void OnOpening() => heroines = [.. CharacterTemplate.All.OrderBy(heroine => heroine.Id != id)];

    void Choose()
    {
        UI_SuitDetailInfo.ChangeCharacterEvent.Fire(id);
        UI_TryDress.ChangeCharacterEvent.Fire(id);
        Close();
    }
}
