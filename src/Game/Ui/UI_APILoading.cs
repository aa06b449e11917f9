namespace Hemline;

public partial class UI_APILoading
{
    public const double Longest = 30;
    const double AnimationDelayTime = 0.2;

    static readonly HashSet<Request> requests = [];
    static Request? latest;

    bool isLong;

    /// Lets no touch through and, after a moment, shows that the game waits, until it is disposed of.
    /// Half a minute after the latest request began it lets go by itself.
    public static IDisposable Wait()
    {
        // A restart has ended whatever waited before.
        if (!UIManager.IsOpen(nameof(UI_APILoading))) requests.Clear();
        var request = new Request();
        requests.Add(request);
        latest = request;
        Open();
        Loop.After(Longest, () =>
        {
            if (latest == request) ForceClose();
        });
        return request;
    }

    /// Forgets the requests under way. Their answers still arrive.
    public static void ForceClose()
    {
        foreach (var request in requests.ToArray()) request.Dispose();
    }

    protected override async void OnOpen()
    {
        await Seconds(AnimationDelayTime);
        isLong = true;
    }

    sealed class Request : IDisposable
    {
        readonly IDisposable block = Pointer.Block();

        public void Dispose()
        {
            block.Dispose();
            if (requests.Remove(this) && requests.Count == 0) UIManager.Close(nameof(UI_APILoading));
        }
    }
}
