namespace Hemline;

public partial class UI_GachaTenSkipToResult
{
    bool isReady, isSharing;

    protected override async void OnOpen()
    {
        AudioManager.Instance.PlaySound($"sound/effects/reveal_{draw.Tier}");
        // First she looks at what she drew for.
        if (draw.Points != null) await Seconds(1.2);
        await Call(GachaManager.ShowPoints(draw));
        isReady = true;
    }

    /// Nobody leaves before she has seen all that came.
    void GoOn()
    {
        if (isReady) Close();
    }

    /// The picture shows what came, and no buttons.
    void Share()
    {
        isSharing = true;
        UI_Share.Open(() => isSharing = false);
    }

    protected override void OnClose() => GachaManager.GachaDrawEnd.Fire();
}
