namespace Hemline;

public partial class UI_ChapterCollect
{
    /// All clothes count, not only those of the chapter.
    static int Owned => EquipItemManager.Instance.GetItems().Count(equip => equip is { IsDefaultEquip: false, IsEnable: true });

    SuitData[] Suits => [.. chapter.TemplateData.CollectSuit.Select(id => SuitTemplate.GetData(id)).OfType<SuitData>()];

    string Dialogue => chapter.ClothesAsked - Owned is var missing and > 0
        ? Texts.UI_ChapterCollect.dialogue(missing) : Texts.UI_ChapterCollect.dialogueClothFull;

    /// The way back from there leads over the map to this list.
    public static void ShowSuit(SuitData suit)
    {
        if (UIManager.GetUI<UI_Stage>() is { } map) map.isCollecting = true;
        UI_SuitDetailInfo.Open(id: suit.ID);
    }
}
