namespace Hemline;

/// A piece that a dressing door asks for, and what can be known of it.
public sealed record RiddleHint(int TemplateID, string Text)
{
    public string Icon => EquipToIconTemplate.GetIconPath(EquipItemManager.GetEquipType(TemplateID), isSelect: false);
    public bool IsOwned => ItemManager.Instance.HaveItem(TemplateID);
}

public partial class TowerHint
{
    bool IsMissing => !isFound && !hint.IsOwned;
    string State => isFound ? Texts.UI_TrainingHouse.Done : hint.IsOwned ? Texts.UI_TrainingHouse.Hold : Texts.UI_TrainingHouse.NotHold;
}
