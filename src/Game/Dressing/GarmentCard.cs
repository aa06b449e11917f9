namespace Hemline;

public partial class GarmentCard
{
    /// The best ones come first.
    int Virtues => equip.Attributes.Length;
}
