namespace Hemline;

/// The tabs of the catalogue. Those of decor are called like the clothes that they list.
public enum VisitGalleryListType
{
    DiaoDingList = 29, QianJingList = 30, HouJingList = 31, DiBanList = 32, WaWa = 40,
    EmotionList = 93, NPCCGList = 94, TeXiaoList = 95, LuJingList = 96, BeiJingList = 97, CharacterList = 98, SelectedList = 99,
}

public sealed record RoomTab(VisitGalleryListType Type, string Icon, string Name, bool IsEmpty);

/// Something that the player has and can put into a room, or the broom at the head of each list.
public sealed record VisitGalleryItemBtnInfo(VisitGalleryItemType Type, int TemplateID, Character? Character = null)
{
    public string? Picture => Character?.Row.Icon ?? (TemplateID == 0 ? null : Items.IconPath(TemplateID));

    public bool Is(VisitGalleryObject thing) => thing.TemplateID == TemplateID && thing.Type == Type;
}
