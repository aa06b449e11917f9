namespace Hemline;

/// What the dressing rooms know of the clock tower: on its dressing floors the tower decides what is worn.
public sealed class TrainingHouseManager : Manager<TrainingHouseManager>
{
    public static readonly Event<int> EquipOnEvent = new("UI_TrainingHouse_ChangeEquip.EquipOnEvent");

    readonly HashSet<int> worn = [];

    public bool IsTrainingHouseChangeEquip { get; set; }

    public bool IsWore(int templateId) => worn.Contains(templateId);
}
