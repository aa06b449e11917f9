/*
 * Furnishes a room through the editor's own controls and checks the result in the room model that
 * the editor works on. The constructor prepares the account on the server, restarts the client so
 * that it loads this, and opens the editor. The tests then pick a tab, tap things in the drawer,
 * and drag or use the tools. Where an awkward place matters, position and scale are set in the
 * model first and only the handles are worked by hand.
 */
using Hemline.GameServer;
using SkiaSharp;

namespace Hemline.Tests;

public class FurnishingTests : PlayedGame
{
    const string Editor = "UI_VisitGallery_Design", Items = $"{Editor}/VisitGalleryItemList";
    /// <summary>
    /// The first thing under the hanging tab has to be this lamp: the tests tap it by its place in
    /// the drawer and then drag it by its item number.
    /// </summary>
    const int Hanging = 4, Lamp = 730016;

    RoomDesk Desk => (RoomDesk)Find($"{Editor}/Room");
    static VisitGalleryRoom Room => VisitGalleryDesignManager.Instance.Room!;

    public FurnishingTests()
    {
        // Must come before Restart, which brings the granted things to the client.
        TestServer.Do(player =>
        {
            player.Get<Stages>().Grades[1010206] = 3;
            // One piece more than a room takes, so the limit can be overstepped, and the lamp for
            // the tests with hanging things.
            foreach (var piece in EquipItemTemplate.All.Where(piece => piece.EquipType == EquipType.WaWa).Take(VisitGallery.MostDecor + 1).Append(EquipItemTemplate.Row(Lamp)))
                player.Grant(piece.TemplateID);
        });
        Restart();
        UI_VisitGallery_Design.Open();
        WaitFor(Editor);
    }

    [Fact]
    public void The_eleventh_piece_stays_in_the_drawer_until_there_is_room()
    {
        Tap($"{Editor}/Tabs[6]");
        // The drawer counts from 1, so the last tap is the one too many.
        for (var piece = 1; piece <= VisitGallery.MostDecor + 1; piece++) Tap($"{Items}[{piece}]");
        // The heroine stands in the same list but doesn't count towards the limit.
        Assert.Equal(VisitGallery.MostDecor, Room.Objects.Count(thing => !thing.IsHeroine));
        Assert.True(Sees("UI_RollMessage"));

        // Takes away one piece. The one refused before is then tapped again and has to fit.
        Tap($"{Editor}/DelectBtn");
        Tap($"{Items}[{VisitGallery.MostDecor + 1}]");
        Assert.Equal(VisitGallery.MostDecor, Room.Objects.Count(thing => !thing.IsHeroine));
    }

    [Fact]
    public void A_small_thing_in_a_corner_can_still_be_sized_and_turned()
    {
        Tap($"{Editor}/Tabs[{Hanging}]");
        Tap($"{Items}[1]");
        var lamp = Room.Objects[^1];
        // The corners of a room 1080 wide and 1920 high. Scale and angle are set back at each, so
        // one corner can't help the next.
        foreach (var corner in new SKPoint[] { new(0, 0), new(1080, 0), new(1080, 1920), new(0, 1920) })
        {
            (lamp.Position, lamp.Scale, lamp.Angle) = (corner, 0.3f, 0);
            // The drags point into the room: from (1080, 1920) the handle for turning goes by
            // (-90, -90), from (0, 0) by (90, 90).
            var way = corner.Y == 0 ? 90 : -90;
            Drag($"{Editor}/Room/RotateBtn", corner.X == 0 ? 90 : -90, way);
            Assert.NotEqual(0, lamp.Angle);
            Drag($"{Editor}/Room/ScaleBtn", corner.X == 0 ? 200 : -200, 2 * way);
            Assert.True(lamp.Scale > 0.3f, $"{corner}: {lamp.Scale}");
        }
    }

    [Fact]
    public void The_little_that_is_seen_of_a_thing_in_a_corner_is_free_to_be_taken()
    {
        Tap($"{Editor}/Tabs[{Hanging}]");
        Tap($"{Items}[1]");
        var lamp = Room.Objects[^1];
        foreach (var corner in new SKPoint[] { new(20, 20), new(1060, 20), new(1060, 1900), new(20, 1900) })
        {
            (lamp.Position, lamp.Scale, lamp.Angle) = (corner, 0.3f, 0);
            // Drags the lamp itself, not a handle. Were a handle lying over the little that is
            // seen, scale or angle would change instead of the position.
            Drag($"{Editor}/Room/{Lamp}", corner.X < 540 ? 200 : -200, 0);
            Assert.Equal((0.3f, 0), (lamp.Scale, lamp.Angle));
            // From 20 it should come to about 220 and from 1060 to about 860; the range leaves 20
            // to spare on either side.
            Assert.InRange(lamp.Position.X, 200, 880);
        }
    }

    [Fact]
    public void A_handle_that_had_to_come_near_the_middle_sizes_as_gently_as_any_other()
    {
        Tap($"{Editor}/Tabs[1]");
        Tap($"{Items}[1]");
        var heroine = Room.Objects[0];
        (heroine.Position, heroine.Scale) = (new(1080, 1920), 0.5f);
        // In this corner the handle can't sit at its usual distance. A short drag must still make
        // her grow from 0.5, but by no more than 0.1.
        Drag($"{Editor}/Room/ScaleBtn", -24, -24);
        Assert.InRange(heroine.Scale, 0.51f, 0.6f);
    }

    [Fact]
    public void Whoever_comes_into_the_room_hides_nobody()
    {
        // The first character is in the room from the start, so only the others are added.
        foreach (var guest in CharacterTemplate.All.Skip(1)) Room.Add(CharacterManager.CreateCharacter(guest.Id), []);
        var places = Room.Objects.Where(thing => thing.IsHeroine).Select(thing => thing.Position.X).Order().ToArray();
        Assert.Equal(CharacterTemplate.All.Count, places.Length);
        // Sorted from left to right, each is compared with her next neighbour; more than 200 must
        // lie between them.
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.True(pair.Second - pair.First > 200));
    }

    [Fact]
    public void A_room_at_rest_is_drawn_once()
    {
        Tap($"{Editor}/Tabs[{Hanging}]");
        Tap($"{Items}[1]");
        ShotNow(Path.Combine(Scratch.Folder(), "room.png"));
        Wait(1);
        // Draws what is still due. If anything in the room asks for another drawing in the second
        // that follows, IsOld is true again.
        Screen.Render().Dispose();
        Wait(1);
        Assert.False(Screen.IsOld);
    }

    [Fact]
    public void Everything_can_be_taken_back()
    {
        // Taken before anything is touched. The serialized record is compared, so each value that
        // is saved has to come back.
        var first = Room.ToRecord(1).Serialize();
        Tap($"{Editor}/Tabs[{Hanging}]");
        Tap($"{Items}[1]");
        Drag($"{Editor}/Room/{Lamp}", 100, 300);
        Tap($"{Editor}/FilpBtn");
        Tap($"{Editor}/DelectBtn");
        Assert.Equal(first, Room.ToRecord(1).Serialize());

        // Four steps lie behind: put in, moved, mirrored, taken away. The first undo brings the
        // lamp back, still mirrored, and three more undo the rest.
        Tap($"{Editor}/BtnUndo");
        Assert.True(Room.Objects[^1].IsMirrored);
        for (var step = 0; step < 3; step++) Tap($"{Editor}/BtnUndo");
        Assert.Equal(first, Room.ToRecord(1).Serialize());
        Assert.False(Find($"{Editor}/BtnUndo").Enabled);
    }

    [Theory, InlineData("BtnUndo"), InlineData("DelectBtn")]
    public void Of_two_taps_in_one_frame_the_second_finds_what_the_first_has_left(string tool)
    {
        Tap($"{Editor}/Tabs[{Hanging}]");
        Tap($"{Items}[1]");
        // Measured once, before the first tap, because that tap may leave the tool with nothing to
        // work on.
        var place = Find($"{Editor}/{tool}").PlaceOnScreen;
        for (var tap = 0; tap < 2; tap++)
        {
            // Pressed directly and without a wait between the two, so that no frame comes between
            // them.
            Pointer.Press(place.MidX, place.MidY);
            Pointer.Release();
        }
        Wait(0.1);
        Assert.Empty(Loop.Errors);
    }

    [Fact]
    public void A_room_that_slips_off_the_nail_is_still_furnished()
    {
        Tap($"{Editor}/Tabs[{Hanging}]");
        Tap($"{Items}[1]");
        Tap($"{Editor}/EnterNextBtn");
        Tap($"{Editor}/GoToRelease");
        Wait(1);
        // Makes the next publishing fail; the second attempt below gets through.
        Finish(Server.Developer.fail("gallery/completed", ErrorCode.Fault));
        Tap($"{Editor}/ContributeBtn");
        WaitFor("UI_MagazineConfirm");
        Tap("UI_MagazineConfirm/SaveNodeOKBtn");
        WaitFor("UI_MessageBox");
        Wait(1);
        Key("Escape");
        // The heroine and the lamp are still there, and the failed attempt has used up none of the
        // day's three.
        Assert.Equal(2, Room.Objects.Count);
        Assert.Equal(3, VisitGalleryViewManager.Instance.BaseData.surpluspublish);

        Tap($"{Editor}/ContributeBtn");
        WaitFor("UI_MagazineConfirm");
        Tap("UI_MagazineConfirm/SaveNodeOKBtn");
        WaitFor("UI_VisitGallery_TopicInfo");
        Assert.Equal(2, VisitGalleryViewManager.Instance.BaseData.surpluspublish);
    }
}
