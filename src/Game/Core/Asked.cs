namespace Hemline;

/// What a window shows and the server knows. If the line was down, the player can ask again.
public sealed class Asked<T>(Func<Task<T>> ask) where T : class
{
    bool isLost;

    /// Null until it has come.
    public T? Answer { get; private set; }

    /// It was asked for, and hasn't come.
    public bool IsMissing => isLost || Answer == null && KelbraService.Instance.IsDown;

    public async Task Again()
    {
        isLost = false;
        try
        {
            Answer = await ask();
        }
        finally
        {
            isLost = Answer == null;
        }
    }
}
