/*
 * Gives a page of sample controls its starting values, and has two buttons pressed from the moment
 * it opens.
 */
namespace Hemline;

public partial class UI_Parts
{
    static readonly string[] virtues = ["splendid", "simple", "lively", "graceful", "sweet", "cool", "cosy", "breezy", "classic", "modern"];

    float volume = 0.6f;
    int count = 3;

    protected override void OnOpen() => controls.PressedPrimary.IsPressed = controls.PressedSecondary.IsPressed = true;

    /// <summary>
    /// Only IDs of clothes will do, as the cast throws for other items.
    /// </summary>
    static EquipItem Garment(int id) => (EquipItem)ItemManager.CreateItem(id)!;
}
