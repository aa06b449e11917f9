namespace Hemline;

public partial class UI_GachaTenSkipToResult
{
    /// So many have room below the cards.
    const int SuitsInAColumn = 5;

    bool isReady, isSharing;

    /// Those with the longest names.
    public static GachaDraw OfTenSuits => new(3, [.. SuitTemplate.All.OrderByDescending(suit => suit.Name.Length).Take(10).Select(suit => new TemplateIDNumber(suit.EquipTemplateIDs[0], 1))], new HashSet<int>());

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
