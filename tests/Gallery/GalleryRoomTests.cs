namespace Hemline.Tests;

public class GalleryRoomTests : PlayedGame
{
    RoomDesk Desk => (RoomDesk)Find("UI_VisitGallery_Design/Room");

    [Fact]
    public void A_published_room_looks_as_it_was_furnished()
    {
        UI_VisitGallery_Design.Open();
        WaitFor("UI_VisitGallery_Design");
        var before = Desk.Selected!.Position;
        Drag("UI_VisitGallery_Design/Room/730016", 200, 100);
        Assert.NotEqual(before, Desk.Selected!.Position);

        var bytes = Desk.Room!.ToRecord(1).Serialize();
        var again = VisitGalleryRoom.Of(VisitGalleryServerData.Deserialize(bytes)!);
        Assert.Equal(bytes, again.ToRecord(1).Serialize());
        Assert.Equal(Picture(Desk.Room), Picture(again));
    }

    byte[] Picture(VisitGalleryRoom room)
    {
        var work = new RoomView { Room = room }.TakePicture(720, 90);
        Finish(work);
        return work.Result;
    }
}

public class GalleryRecordTests
{
    static readonly VisitGalleryPlace place = new(new(1, 2, 3), new(4, 5, 6), new(-7, 8, 9));

    [Fact]
    public void A_room_keeps_its_bytes()
    {
        var empty = new VisitGalleryServerData(5, 0, 2, [], []).Serialize();
        Assert.Equal("010000000500000000000000020000000000000000000000", Convert.ToHexStringLower(empty));

        var bytes = new VisitGalleryServerData(5, 6, 2, [new(2, [11, 12], place)], [new(30, place, -201.5f)]).Serialize();
        Assert.Equal(24 + 44 + 8 + 44, bytes.Length);
        Assert.Equal([1f, 4, -7, 2, 5, 8, 3, 6, 9], Enumerable.Range(0, 9).Select(number => BitConverter.ToSingle(bytes, 36 + 4 * number)));
        Assert.Equal(bytes, VisitGalleryServerData.Deserialize(bytes)!.Serialize());
    }

    [Fact]
    public void Bytes_that_are_no_room_are_refused()
    {
        var good = new VisitGalleryServerData(5, 6, 2, [new(2, [11], place)], [new(30, place, 0)]).Serialize();
        for (var length = 0; length < good.Length; length++) Assert.Null(VisitGalleryServerData.Deserialize(good[..length]));
        Assert.Null(VisitGalleryServerData.Deserialize([.. good, 0]));
        foreach (var (at, number) in new[] { (0, 2), (16, -1), (16, int.MaxValue), (24, 1_000_000), (32, BitConverter.SingleToInt32Bits(float.NaN)) })
        {
            var bad = good.ToArray();
            BitConverter.TryWriteBytes(bad.AsSpan(at), number);
            Assert.Null(VisitGalleryServerData.Deserialize(bad));
        }
    }
}
