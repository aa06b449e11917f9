namespace Hemline;

public partial class UI_StageTips
{
    /// The page that is open: 1 for tips, 2 for clothes, 0 when the player has closed them.
    public static readonly Event<int> UpdateStageTipsCacheEvent = new("UI_StageTips.UpdateStageTipsCacheEvent");

    protected override void OnOpening() => UpdateStageTipsCacheEvent.Fire(Toggle);

    void Leave()
    {
        UpdateStageTipsCacheEvent.Fire(0);
        Close();
    }
}
