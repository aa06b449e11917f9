namespace Hemline;

public partial class SpareCard
{
    /// The list may have moved on below a finger that still holds.
    Spare? grasped;

    void Grasp() => grasped = spare;

    void Take(int copies)
    {
        if (grasped == spare) take(spare, copies);
    }
}
