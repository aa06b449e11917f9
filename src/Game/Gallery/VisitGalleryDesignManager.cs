namespace Hemline;

/// The room that the player is furnishing. It waits for her while she dresses somebody in it elsewhere.
public sealed class VisitGalleryDesignManager : Manager<VisitGalleryDesignManager>
{
    Character mainCharacter = null!;
    EquipItem[] outfit = [];

    public VisitGalleryRoom? Room { get; private set; }

    /// The place that she came from.
    public int FirstBackground { get; private set; }
    public int MainCharacterID => mainCharacter.Id;

    /// Until the player says that she needn't be asked.
    public bool CouldOpenPopupEnterCharacterTips { get; set; } = true;

    /// A new room for her, in what she wears and with what stands around her.
    public void Furnish(Character character, IEnumerable<EquipItem> equips, BackgroundImageItem? background)
    {
        Leave();
        Room = Own(new VisitGalleryRoom());
        (mainCharacter, outfit, FirstBackground) = (character, [.. equips], background?.TemplateID ?? character.Row.InitBackground);
        LayOut();
    }

    /// The next one begins empty.
    public void Leave()
    {
        Room?.End();
        Room = null;
    }

    /// For a preview she comes from the dressing room.
    public void Open(Character character, IEnumerable<EquipItem> equips, BackgroundImageItem? background, bool isPreview = false)
    {
        Furnish(character, equips, background);
        UI_VisitGallery_Design.Open(isPreview);
    }

    /// As the room was first, from back to front.
    public void LayOut()
    {
        Room!.Clear();
        Room.BackgroundID = FirstBackground;
        Put(EquipType.HouJing);
        Put(EquipType.DiBan);
        Room.Add(mainCharacter, outfit);
        Put(EquipType.DiaoDing);
        Put(EquipType.QianJing);
        Put(EquipType.WaWa);
    }

    void Put(EquipType type)
    {
        foreach (var piece in outfit)
            if (piece.EquipType == type && VisitGalleryObject.Create(piece.TemplateID) is { } thing) Room!.Add(thing);
    }

    public bool IsMain(VisitGalleryObject thing) => thing.IsHeroine && thing.TemplateID == MainCharacterID;

    /// She comes back from the dressing room.
    public void UpdateCharacterDataDict(int roleId, EquipItem[] equips)
    {
        if (Room?.Objects.FirstOrDefault(thing => thing.IsHeroine && thing.TemplateID == roleId) is { } heroine) Room.Dress(heroine, equips);
    }

    /// How far the work is on its way to the wall, from 0 to 1.
    public float Progress { get; private set; }

    /// First its picture, then what belongs to it. Goes to its end, wherever the player is by then.
    public async Task<bool> Publish(byte[] picture, RoomRelease release)
    {
        Progress = 0.2f;
        var room = Convert.ToBase64String(Room!.ToRecord(MainCharacterID).Serialize());
        try
        {
            var leave = await Server.Gallery.getpreurl(showLoading: false);
            await Loop.Outside(VisitGallery.LayDown(UpdateManager.Instance.ServerMapping!.KVDNSaveTexturePath!, leave, picture));
            Progress = 0.8f;
            await Server.Gallery.completed(release.ClassID, attachid: 0, release.FrameID, room, release.Title, magazine: release.IsForMagazine ? 1 : 0, showLoading: false);
            Progress = 1;
            return true;
        }
        catch (Exception error) when (error is Refused or HttpRequestException or TaskCanceledException)
        {
            Log.Warn($"The room isn't hung up: {error.GetType().Name}");
            return false;
        }
    }
}
