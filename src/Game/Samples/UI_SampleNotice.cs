/*
 * Builds the heroine's model in the given suit's clothes when the notice opens.
 */
namespace Hemline;

public partial class UI_SampleNotice
{
    CharacterModel model = null!;

    protected override void OnOpening() =>
        model = Own(new CharacterModel(CharacterManager.CreateCharacter(heroine, SuitTemplate.Row(suit).EquipTemplateIDs)));
}
