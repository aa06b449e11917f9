namespace Hemline;

public partial class UI_VisitGallery_PlayerView
{
    /// What the list of clothes leaves free of the room.
    const float Free = 720;

    VisitGalleryRoom room = null!;
    VisitGalleryObject[] heroines = [];
    VisitGalleryObject? chosen;
    EquipItem[] pieces = [];

    /// Whoever is chosen stands in the middle of it, as far as the room reaches.
    float Shift => Math.Clamp(Free / 2 - (chosen?.Position.X ?? Screen.Width / 2), Free - Screen.Width, 0);

    protected override void OnOpening()
    {
        room = Own(HungRooms.Furnish(data));
        var main = HungRooms.RecordOf(data)?.MainCharacterID;
        heroines = [.. room.Objects.Where(thing => thing.IsHeroine).OrderByDescending(heroine => heroine.TemplateID == main)];
        if (heroines.Length > 0) Choose(heroines[0]);
    }

    public bool IsChosen(VisitGalleryObject heroine) => heroine == chosen;

    /// What stands around belongs to the one for whom the room was furnished.
    public void Choose(VisitGalleryObject heroine)
    {
        chosen = heroine;
        var around = heroine == heroines[0] ? room.Objects.Where(thing => thing.Type == VisitGalleryItemType.EquipOrBaiJian).Select(thing => thing.TemplateID) : [];
        var worn = heroine.Model!.GetAllEquips().Where(equip => !equip.IsDefaultEquip).Select(equip => equip.TemplateID);
        pieces = [.. worn.Concat(around).Select(EquipItemManager.Instance.GetOrCreateEquipItem)];
    }
}
