namespace Hemline;

public partial class GarmentCard
{
    int Virtues => equip.Attributes.Length;

    /// The best ones come first.
    string Virtue(int number) => equip.Attributes[number].SearchIcon_Off;
}
