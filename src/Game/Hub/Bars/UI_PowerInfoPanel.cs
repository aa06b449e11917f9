namespace Hemline;

public partial class UI_PowerInfoPanel
{
    PowerRecoverData? recover;
    bool wasFull = IsFull;

    static bool IsFull => Player.Me.Power >= Player.Me.Powerlimit;

    bool IsCounting => !IsFull && recover is { interval: > 0 };

    /// Seconds to the next point. This clock may lag behind the one that gave the last.
    long Left
    {
        get
        {
            var interval = (long)recover!.interval;
            return interval - Math.Max(0, Clock.Now - (long)recover.lastrecover) % interval;
        }
    }

    protected override void RegisterEvents() => Listen(PlayerManager.Update_TopBor_Info, AskAgainAtTheBrim);

    protected override void OnOpening() => Ask();

    /// The time of the last point changes when pep has been spent, and when the cup is full again.
    void AskAgainAtTheBrim()
    {
        if (IsFull != wasFull) Ask();
        wasFull = IsFull;
    }

    async void Ask() => recover = await Call(Server.Game.getlastrecover(showLoading: false));
}
