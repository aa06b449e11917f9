namespace Hemline;

public partial class UI_ClothingGuide
{
    WishList? wishes;

    static ClothingGuideManager Guide => ClothingGuideManager.Instance;

    /// Whoever goes to look for something finds her list again, at the same place.
    protected override bool ComesBack => true;

    protected override void RegisterEvents() => Listen(GuideManager.On("UI_Guide206Event"), EndLessonEarly);

    protected override void OnOpening() => Show(way);

    /// Perhaps she comes back from the sewing table with the last piece.
    protected override void OnOpen()
    {
        UI_ShowGetSuit.CheckAndOpen();
        if (wishes != null) controls.Wishes.MaterialItemList.ScrollTo(wishes.PlaceOf(sought));
    }

    protected override void OnClose() => (way, sought) = (wishes?.Way?.ID ?? 0, wishes?.Sought ?? 0);

    void Show(int way) =>
        wishes = Guide.Target is { } suit ? new(suit.EquipTemplateIDs, $"UI_ClothingGuide.CurrentSuitPartIsSelect{suit.ID}", way: way) : null;

    /// Whoever has a wish already, or nothing left to wish for, needn't be shown how to make one.
    void EndLessonEarly()
    {
        if (!controls.BtnSelectFirst.IsSeen) UIManager.GetUI<UI_Guide>()?.Skip();
    }

    /// An empty page is there to be written on.
    void Turn(int slot)
    {
        Guide.Current = slot;
        Show(way: 0);
        if (wishes == null && !ClothingGuideManager.HasEverySuit) SelectSuit();
    }

    void SelectSuit()
    {
        wishes?.Forget();
        UI_Collect.Open(IsClothingGuide: true);
    }

    void Clean()
    {
        Guide.Clean(Guide.Current);
        Show(way: 0);
    }
}
