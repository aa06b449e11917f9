namespace Hemline.Bench;

/// Pictures of the rooms that people in the town have furnished, for the lists of the gallery.
static class Rooms
{
    const int Width = 360, Quality = 78;

    public static int Draw(string folder)
    {
        var game = new PlayedGame();
        foreach (var row in NeighboursRoomTemplate.All)
        {
            var room = TownRooms.Furnish(row);
            var picture = new RoomView { Room = room }.TakePicture(Width, Quality);
            game.Finish(picture);
            File.WriteAllBytes(Path.Combine(folder, $"{row.Keyname}.jpg"), picture.Result);
            room.End();
        }
        return 0;
    }
}
