namespace Hemline;

public partial class UI_GuideGacha
{
    const int PointsAtDraw = 68;

    bool hasDrawn;

    protected override void OnOpen() => GuideManager.Show(PointsAtDraw);

    /// The server has given it to her on her first day already. However she leaves the Trunk, the mirror comes next.
    async void Draw()
    {
        hasDrawn = GuideManager.HasDrawn = true;
        UI_GachaOneDraw.Open(new(GachaID: 0, [new(GuideManager.GuideGachaItemTemplateID, 1)], new HashSet<int>()), Guide: true);
        await Call(UIManager.Closed(nameof(UI_GachaOneDraw)));
        UI_GuideChangeEquip.Open();
    }
}
