namespace Hemline;

public partial class SuitPicture
{
    /// No line runs through a face: it blushes when the suit is whole.
    const float Shoulders = 0.73f;

    float Coloured => IsWhole ? 1 : Shoulders * suit.CollectedEquipCount / suit.EquipCount;
    bool IsWhole => forceColourful || suit.IsAllCollected;
}
