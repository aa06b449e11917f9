/*
 * Shows a character dressed in her EquipSolution1, and calls closedCallback, if any, on closing.
 */
namespace Hemline;

public partial class UI_StageUnlockCharacter
{
    CharacterModel model = null!;

    protected override void OnOpening() => model = Own(new CharacterModel(character, character.EquipSolution1.EquipItems));

    protected override void OnClose() => closedCallback?.Invoke();
}
