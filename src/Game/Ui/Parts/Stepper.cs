namespace Hemline;

public partial class Stepper
{
    bool CanStep(int by) => round ? most > least : value + by >= least && value + by <= most;

    void Step(int by) => set(value + by > most ? least : value + by < least ? most : value + by);
}
