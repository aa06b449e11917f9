/*
 * Tells whether an item can be dyed or used for sewing. Both need their system unlocked, and an
 * item that is no piece of clothing has neither use.
 */
namespace Hemline;

public partial class Uses
{
    EquipItemTemplateData? Piece => EquipItemTemplate.GetData(item);
    bool CanDye => Piece is { AllowDyeing: true } && SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Dyeing);
    bool IsMaterial => Piece != null && SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Sewing) && BlueprintTemplate.IsMaterial(item);
    bool HasAny => CanDye || IsMaterial;
}
