namespace Hemline;

public partial class Stepper
{
    bool CanStep(int by) => round ? most > least : value + by >= least && value + by <= most;

    /// What goes round counts in twos while its button is held.
    void Step(int by)
    {
        if (round && Pointer.IsRepeated) by *= 2;
        set(value + by > most ? least : value + by < least ? most : value + by);
    }
}
