namespace Hemline;

/// What the player can draw.
public sealed class GachaManager : Manager<GachaManager>
{
    public GachaManager() => Listen(TickManager.ServerTickEvent, tick => HasFreeDraw = MayShowNews && (tick.sync_flag & SyncFlag.Gacha) != 0);

    [News("UI_Gacha")]
    public bool HasFreeDraw { get; private set; }

    /// Nothing calls the player away before she has dressed somebody.
    static bool MayShowNews => GuideManager.Instance.CheckGuideComplete(3, 0);
}
