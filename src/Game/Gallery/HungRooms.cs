namespace Hemline;

/// Works as they come from the server, made into rooms again.
public static class HungRooms
{
    /// The rooms of those who live in the town are furnished by their rows. Of a record that can't be read, the empty room is left.
    public static VisitGalleryRoom Furnish(VisitGalleryOneWorkInfo work) =>
        NeighboursRoomTemplate.Find(work.keyname) is { } row ? TownRooms.Furnish(row) : RecordOf(work) is { } record ? VisitGalleryRoom.Of(record) : new();

    public static VisitGalleryServerData? RecordOf(VisitGalleryOneWorkInfo work)
    {
        var bytes = new byte[work.data.Length];
        return Convert.TryFromBase64String(work.data, bytes, out var length) ? VisitGalleryServerData.Deserialize(bytes[..length]) : null;
    }

    public static string TitleOf(VisitGalleryOneWorkInfo work) => NeighboursRoomTemplate.Find(work.keyname) is { } row ? Localization.GetText(row.TitleIndex) : work.title;

    /// For the pages on which windows show themselves.
    internal static VisitGalleryOneWorkInfo Sample
    {
        get
        {
            var row = NeighboursRoomTemplate.All[0];
            return new(row.AuthorID, row.Keyname, $"{row.ViewID:D8}", "", "", 1200, "", 0, "", row.FrameID, row.Views, row.Praise, HeadFrameData.Default);
        }
    }
}
