/*
 * Checks the room model and the bytes in which a room is stored. GalleryRoomTests builds a room
 * from the player's characters and from things, changes their order and compares lists, lifting
 * and pictures; it needs a played game for the characters and for drawing. GalleryRecordTests
 * works on the records alone and pins the layout: what is written, that it reads back the same,
 * and that damaged bytes give null.
 */
namespace Hemline.Tests;

public class GalleryRoomTests : PlayedGame
{
    const int Bath = 730003, Lamp = 730016, Owl = 730044;

    readonly VisitGalleryRoom room = new() { BackgroundID = 202101 };

    VisitGalleryObject Heroine(int number) => room.Add(Player.Me.Characters[number], Player.Me.Characters[number].EquipSolution1.EquipItems);
    VisitGalleryObject Thing(int item) => room.Add(VisitGalleryObject.Create(item)!);

    [Fact]
    public void A_published_room_looks_as_it_was_furnished()
    {
        var bath = Thing(Bath);
        Heroine(0);
        // Moves the bath past the first heroine, so the order that has to survive differs from the
        // order of adding.
        room.Forward(bath);
        Heroine(1).Position = new(830, 1100);
        var lamp = Thing(Lamp);
        (lamp.Angle, lamp.Scale, lamp.IsMirrored) = (20, 0.5f, true);

        var bytes = room.ToRecord(1).Serialize();
        var again = VisitGalleryRoom.Of(VisitGalleryServerData.Deserialize(bytes)!);
        // Equal bytes show that reading loses nothing that is saved; the pictures below also cover
        // what is drawn.
        Assert.Equal(bytes, again.ToRecord(1).Serialize());
        Assert.Equal(Picture(room), Picture(again));
    }

    byte[] Picture(VisitGalleryRoom seen)
    {
        var work = new RoomView { Room = seen }.TakePicture(360, 90);
        // The work has to be done before Result is read, as the drawing goes on in the game's own
        // loop.
        Finish(work);
        return work.Result;
    }

    [Fact]
    public void A_heroine_can_stand_behind_a_bath_in_it_and_before_it()
    {
        var (heroine, bath, owl) = (Heroine(0), Thing(Bath), Thing(Owl));
        // The list runs from back to front, in the order of adding.
        Assert.Equal([heroine, bath, owl], room.Objects);
        room.Forward(heroine);
        Assert.Equal([bath, heroine, owl], room.Objects);
        Assert.True(bath.IsLifted);
        // The first step put her just before the bath in the list and lifted it: she sits in it.
        // The second leaves the list alone and ends the lifting: now she stands before it. So
        // three places share two orders.
        room.Forward(heroine);
        Assert.Equal([bath, heroine, owl], room.Objects);
        Assert.False(bath.IsLifted);

        room.Backward(heroine);
        Assert.True(bath.IsLifted);
        // The owl slips between the two. She no longer follows the bath directly, so it can't stay
        // lifted for her.
        room.Backward(owl);
        Assert.Equal([bath, owl, heroine], room.Objects);
        Assert.False(bath.IsLifted);
        room.Forward(owl);
        room.Forward(bath);
        Assert.True(bath.IsLifted);
        // A bath must not stay lifted for somebody who has left.
        room.Remove(heroine);
        Assert.False(bath.IsLifted);
    }
}

public class GalleryRecordTests
{
    /// <summary>
    /// Nine different numbers, so that any two that are swapped show.
    /// </summary>
    static readonly VisitGalleryPlace place = new(new(1, 2, 3), new(4, 5, 6), new(-7, 8, 9));

    [Fact]
    public void A_room_keeps_its_bytes()
    {
        var empty = new VisitGalleryServerData(5, 0, 2, [], []).Serialize();
        // Six little-endian numbers of four bytes: a leading 1, then 5, 0 and 2 as given, and the
        // two counts, both 0. Rooms already stored depend on this layout.
        Assert.Equal("010000000500000000000000020000000000000000000000", Convert.ToHexStringLower(empty));

        var bytes = new VisitGalleryServerData(5, 6, 2, [new(2, [11, 12], place)], [new(30, place, -201.5f)]).Serialize();
        // 24 for the frame with both counts, 44 for the person, 8 for her two pieces and 44 for
        // the thing: 120 bytes.
        Assert.Equal(24 + 44 + 8 + 44, bytes.Length);
        // Her number stands at 20, the count of her pieces at 24 and the pieces at 28 and 32, so
        // her place begins at 36. It is written by axis: x of all three vectors, then y, then z.
        Assert.Equal([1f, 4, -7, 2, 5, 8, 3, 6, 9], Enumerable.Range(0, 9).Select(number => BitConverter.ToSingle(bytes, 36 + 4 * number)));
        Assert.Equal(bytes, VisitGalleryServerData.Deserialize(bytes)!.Serialize());
    }

    [Fact]
    public void Bytes_that_are_no_room_are_refused()
    {
        var good = new VisitGalleryServerData(5, 6, 2, [new(2, [11], place)], [new(30, place, 0)]).Serialize();
        // Cut off at any point, even inside a number, the bytes are refused with null and not with
        // an exception.
        for (var length = 0; length < good.Length; length++) Assert.Null(VisitGalleryServerData.Deserialize(good[..length]));
        Assert.Null(VisitGalleryServerData.Deserialize([.. good, 0]));
        // Offset 0 holds the leading number, 16 the count of people, 24 the count of her pieces.
        // She wears one piece here, so her place begins at 32. Counts below zero or far beyond the
        // bytes at hand are refused, as is a coordinate that is no number.
        foreach (var (at, number) in new[] { (0, 2), (16, -1), (16, int.MaxValue), (24, 1_000_000), (32, BitConverter.SingleToInt32Bits(float.NaN)) })
        {
            // A fresh copy each time, so that each change is judged alone.
            var bad = good.ToArray();
            BitConverter.TryWriteBytes(bad.AsSpan(at), number);
            Assert.Null(VisitGalleryServerData.Deserialize(bad));
        }
    }
}
