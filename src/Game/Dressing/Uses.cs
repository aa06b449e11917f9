namespace Hemline;

public partial class Uses
{
    EquipItemTemplateData? Piece => EquipItemTemplate.GetData(item);
    bool CanDye => Piece is { AllowDyeing: true };
    bool IsMaterial => Piece != null && BlueprintTemplate.IsMaterial(item);
    bool HasAny => CanDye || IsMaterial;
}
