namespace Hemline.GameServer;

/// Whether a room is one that this player could have furnished: with her own things, each once, and all of them in sight.
public sealed class RoomCheck(Account player)
{
    /// A full room has a tenth of it.
    const int LongestText = 40_000;

    /// In the room's own units, with a little more for rounding.
    const float HalfWidth = 3.2f, HalfHeight = 6, SmallestHeroine = 0.19f, SmallestThing = 0.29f, Largest = 0.89f;

    readonly HashSet<int> placed = [];

    public void Pass(string data)
    {
        var bytes = new byte[Math.Min(data.Length, LongestText)];
        if (data.Length > LongestText || !Convert.TryFromBase64String(data, bytes, out var length) || VisitGalleryServerData.Deserialize(bytes[..length]) is not { } room || !Fits(room))
            throw new Refused(ErrorCode.NoRoom);
    }

    bool Fits(VisitGalleryServerData room) =>
        room.GetCharacterData.Length > 0 && room.GetCharacterData.All(heroine => IsHers(heroine) && IsInSight(heroine.Place, SmallestHeroine))
        && room.GetItemData.All(item => placed.Add(item.TemplateID) && player.Count(item.TemplateID) > 0 && IsInSight(item.Place, SmallestThing))
        && room.GetItemData.CountBy(item => KindOf(item.TemplateID)).All(kind => kind.Value <= MostOf(kind.Key))
        && IsHers(room.BackGroundID, ItemType.BackgroundImage) && (room.PostProfileID == 0 || IsHers(room.PostProfileID, ItemType.Filter));

    static bool IsInSight(VisitGalleryPlace place, float smallest) =>
        Math.Abs(place.Position.X) <= HalfWidth && Math.Abs(place.Position.Y) <= HalfHeight
        && place.Scale.Y >= smallest && place.Scale.Y <= Largest && Math.Abs(place.Scale.X) == place.Scale.Y;

    bool IsHers(int item, ItemType type) => ItemTemplate.GetData(item)?.Type == type && player.Count(item) > 0;

    /// In what she has, and no two pieces in one place.
    bool IsHers(VisitGalleryCharacterServerData heroine)
    {
        if (!player.Get<Heroines>().All.ContainsKey(heroine.ID) || !placed.Add(-heroine.ID)) return false;
        var covered = EquipPosition.None;
        foreach (var id in heroine.Equips)
        {
            if (EquipItemTemplate.GetData(id) is not { } piece || piece.Position.Meets(covered | VisitGallery.Scenery)) return false;
            if (!piece.IsDefaultEquip && player.Count(id) == 0 || piece.RoleSpecific != 0 && piece.RoleSpecific != heroine.ID) return false;
            covered |= piece.Position;
        }
        return true;
    }

    /// Clothes are none of the things that stand around.
    static ItemType KindOf(int item) =>
        EquipItemTemplate.GetData(item)?.Position.Meets(VisitGallery.Scenery) == true ? ItemType.Equip : ItemTemplate.GetData(item)?.Type ?? ItemType.Other;

    static int MostOf(ItemType kind) => kind switch
    {
        ItemType.Equip => VisitGallery.MostDecor,
        ItemType.VisitGalleryTX => VisitGallery.MostEffects,
        ItemType.VisitGalleryEmotion => VisitGallery.MostEmotions,
        ItemType.NPCCG => VisitGallery.MostNPCPictures,
        _ => 0,
    };
}
