namespace Hemline;

public partial class UI_GachaTenSkipToResult
{
    /// More would reach the buttons.
    const int MostSuits = 3;

    bool isReady;
    GrownSuit[] Suits => [.. draw.Suits.Take(MostSuits)];

    protected override async void OnOpen()
    {
        AudioManager.Instance.PlaySound($"sound/effects/reveal_{draw.Tier}");
        await Call(GachaManager.ShowPoints(draw));
        isReady = true;
    }

    protected override void OnClose() => GachaManager.GachaDrawEnd.Fire();
}
