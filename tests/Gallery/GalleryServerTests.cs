/*
 * Calls the gallery as signed-in test players and checks answers, refusals and stored rows.
 * Publish takes the three steps that the server wants in this order: reserve a picture, have it
 * there, complete the work. Wait moves the server's time, and signing in afterwards is what brings
 * the town's visits and newly hung rooms up to date. Tests that need what no call shows read or
 * write the rows through TestServer.Current.For.
 */
using System.Numerics;
using Hemline.GameServer;

namespace Hemline.Tests;

/// Rooms that players hang up, see and praise.
public class GalleryServerTests : PlayedServer
{
    const int Background = 202101, Bath = 730003, Washing = 730001, Day = Calendar.DaySeconds;

    /// <summary>
    /// A place that the server accepts. The forged rooms start from it and change one part.
    /// </summary>
    static readonly VisitGalleryPlace middle = new(new(0, 0, 2800), default, new(0.88f, 0.88f, 1));

    /// <summary>
    /// One character without clothes and the given things, all in the same place: as little as the
    /// server takes for a room.
    /// </summary>
    static VisitGalleryServerData Room(params int[] things) =>
        new(Background, 0, 1, [new(1, [], middle)], [.. things.Select(thing => new VisitGalleryItemServerData(thing, middle, 0))]);

    static void Publish(TestPlayer player, VisitGalleryServerData room, string title = "A room", int magazine = 0)
    {
        // Has to come first: it creates the row that LayDown marks, and without that mark
        // completed answers NoPictureYet.
        player.Gallery.getpreurl();
        LayDown(player);
        player.Gallery.completed(classid: 1, attachid: 0, frameid: 1, Convert.ToBase64String(room.Serialize()), title, magazine);
    }

    /// As if the picture had arrived.
    static void LayDown(TestPlayer player) => TestServer.Current.For(player.Id, (_, world) =>
    {
        // The row is found by the player's number, so she has one reserved picture at a time.
        var leaves = world.Rows<GalleryPicture>();
        leaves.Save(leaves.Find(player.Id)! with { IsThere = true });
        return true;
    }).Wait();

    static TestPlayer Furnisher(string device)
    {
        var player = SignIn(device);
        // The server refuses a room with a background or things that the player doesn't own.
        player.Do(account => Array.ForEach([Background, Bath, Washing], thing => account.Grant(thing)));
        return player;
    }

    [Fact]
    public void A_room_is_hung_up_found_praised_once_and_taken_down()
    {
        var (mabel, odile) = (Furnisher("mabel"), SignIn("odile"));
        Publish(mabel, Room(Bath, Washing), "Bath night");
        // The newest work comes first, ahead of the town's rooms.
        var hung = odile.Gallery.getnewlist(0)[0];
        Assert.Equal(mabel.Id, hung.openid);
        var work = odile.Gallery.getgalleryview(hung.keyname, recommend: 0);
        Assert.Equal("Bath night", work.title);
        // A work can be looked up by its viewid as well as by its keyname.
        Assert.Equal(work.keyname, odile.Gallery.getgalleryview(work.viewid, recommend: 0).keyname);

        Assert.Equal(1, odile.Gallery.praise(work.keyname).total);
        Assert.Equal(ErrorCode.PraisedAlready, Refusal(() => odile.Gallery.praise(work.keyname)));
        Assert.Equal(ErrorCode.HerOwnWork, Refusal(() => mabel.Gallery.praise(work.keyname)));
        Assert.Equal((1, 1), (odile.Gallery.getplayerview(mabel.Id).worksnum, odile.Gallery.getplayerview(mabel.Id).praisenum));

        Assert.Equal(ErrorCode.NotHerWork, Refusal(() => odile.Gallery.delete(work.keyname)));
        mabel.Gallery.delete(work.keyname);
        Assert.Equal(ErrorCode.WorkIsGone, Refusal(() => odile.Gallery.getgalleryview(work.keyname, recommend: 0)));
        // The praise that the work had earned leaves the author's total together with the work.
        Assert.Equal((0, 0), (odile.Gallery.getplayerview(mabel.Id).worksnum, odile.Gallery.getplayerview(mabel.Id).praisenum));

        // The next one is another work: it needs a picture of its own, and can be praised anew.
        Assert.Equal(ErrorCode.NoPictureYet, Refusal(() => mabel.Gallery.completed(1, 0, 1, Convert.ToBase64String(Room().Serialize()), "Again", 0)));
        Publish(mabel, Room(Bath));
        Assert.Equal(1, odile.Gallery.praise(odile.Gallery.getnewlist(0)[0].keyname).total);
    }

    [Fact]
    public async Task A_picture_goes_with_its_work_and_not_before()
    {
        var mabel = Furnisher("mabel");
        Publish(mabel, Room());
        var keyname = mabel.Gallery.getnewlist(0)[0].keyname;
        // LayDown marks the row but writes no file, so one is put where the server looks for it.
        Files.Write(Path.Combine(TestServer.Current.Options.Data, "gallery", $"{keyname}.jpg"), [1]);
        // The work is deleted and the same call then refused, so the deletion is taken back. The
        // file must still be there, since a deleted file could not be brought back with the rows.
        await Assert.ThrowsAsync<Refused>(() => TestServer.Current.For<bool>(mabel.Id, (player, world) =>
        {
            new GalleryModule(player, world).delete(keyname);
            throw new Refused(ErrorCode.Fault);
        }));
        Assert.NotNull(GalleryPictures.Find(TestServer.Current, keyname));
        mabel.Gallery.delete(keyname);
        Assert.Null(GalleryPictures.Find(TestServer.Current, keyname));
    }

    [Fact]
    public void The_town_looks_in_for_ten_days_and_the_more_there_is_to_see_the_more_come()
    {
        var (mabel, odile) = (Furnisher("mabel"), Furnisher("odile"));
        // Two things and a dressed heroine against an empty room: the fuller one has to draw more
        // guests.
        Publish(mabel, Room(Bath, Washing) with { GetCharacterData = [new(1, [720012], middle)] });
        Publish(odile, Room());
        Assert.Equal(0, mabel.SignIn().gallery!.guests);

        Wait(Day);
        // Signing in stands first in the pair because it lets the guests of the past day in; the
        // work is read after that.
        var (first, work) = (mabel.SignIn().gallery!, mabel.Gallery.getplayerworks(mabel.Id, 0)[0]);
        Assert.InRange(first.guests, 3, 30);
        Assert.Equal(first.guests, work.viewnum);
        // A guest may look without praising, but at least one has praised.
        Assert.InRange(work.praisenum, 1, first.guests);
        Assert.NotNull(PVPStrangerTemplate.Find(first.lastguest));

        Wait(10 * Day);
        var (all, author) = (mabel.SignIn().gallery!.guests, mabel.Gallery.getplayerview(mabel.Id));
        // More than on the first day and more than the bare room had, but never more than there
        // are strangers in the town.
        Assert.InRange(all, Math.Max(first.guests, odile.SignIn().gallery!.guests) + 1, PVPStrangerTemplate.All.Count);
        Assert.Equal(mabel.Gallery.getplayerworks(mabel.Id, 0)[0].praisenum, author.praisenum);
        Assert.InRange(author.fansnum, 1, author.praisenum);

        Wait(10 * Day);
        // The ten days are over, so another ten add nobody.
        Assert.Equal(all, mabel.SignIn().gallery!.guests);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public async Task The_paper_may_print_a_room_only_with_its_owners_leave(int said, bool mayBePrinted)
    {
        var mabel = Furnisher("mabel");
        Publish(mabel, Room(Bath), magazine: said);
        var keyname = mabel.Gallery.getplayerworks(mabel.Id, 0)[0].keyname;
        // The answer isn't visible to players, so it is read from the stored row.
        Assert.Equal(mayBePrinted, await TestServer.Current.For(mabel.Id, (_, world) => world.Rows<GalleryWork>().Find(keyname)!.MayBePrinted));
    }

    /// <summary>
    /// Each entry spoils one thing in a room that would otherwise be accepted, so the refusal can
    /// be put down to it.
    /// </summary>
    public static TheoryData<string, VisitGalleryServerData> Forged => new()
    {
        { "a thing that isn't hers", Room(730008) },
        { "the same thing twice", Room(Bath, Bath) },
        { "a dress on a nail", Room(720012) },
        { "somebody she has never met", Room() with { GetCharacterData = [new(99, [], middle)] } },
        { "a background that isn't hers", Room() with { BackGroundID = 202105 } },
        { "a place beside the room", Room() with { GetItemData = [new(Bath, middle with { Position = new(40, 0, 0) }, 0)] } },
        { "a thing as large as the town", Room() with { GetItemData = [new(Bath, middle with { Scale = new Vector3(9, 9, 1) }, 0)] } },
        { "nobody", Room() with { GetCharacterData = [] } },
    };

    [Theory, MemberData(nameof(Forged))]
    public void A_room_that_nobody_could_furnish_is_refused(string why, VisitGalleryServerData room)
    {
        // The text only names the case in the test run.
        Assert.NotEmpty(why);
        // Publish has the picture in place, so NoRoom can come only from the room itself.
        Assert.Equal(ErrorCode.NoRoom, Refusal(() => Publish(Furnisher("mabel"), room)));
    }

    [Fact]
    public void A_work_needs_its_picture_and_a_title_and_there_are_three_a_day()
    {
        var mabel = Furnisher("mabel");
        mabel.Gallery.getpreurl();
        // A reserved picture that has not arrived is not enough.
        Assert.Equal(ErrorCode.NoPictureYet, Refusal(() => mabel.Gallery.completed(1, 0, 1, Convert.ToBase64String(Room().Serialize()), "A room", 0)));
        // U+202E turns the direction of writing round, so a title with it would read differently
        // from what it holds. The refusal uses up nothing: three works can still be published
        // below.
        Assert.Equal(ErrorCode.TitleNotAllowed, Refusal(() => Publish(mabel, Room(), "\u202Emoor")));
        for (var i = 0; i < 3; i++) Publish(mabel, Room());
        // The fourth is stopped at the reservation, before a picture is sent.
        Assert.Equal(ErrorCode.NoPublishLeft, Refusal(() => mabel.Gallery.getpreurl()));
        Wait(86_400);
        Publish(mabel, Room());
        Assert.Equal(4, mabel.Gallery.getplayerworks(mabel.Id, 0).Length);
    }

    /// Also while nobody is there to see it, and when all have hung theirs once.
    [Fact]
    public void The_town_hangs_up_three_rooms_a_week()
    {
        const int First = 30, Weeks = 4, Year = 52;
        var mabel = SignIn("mabel");
        Assert.Equal(First, Hung().Length);
        var opening = Now;
        // Nobody signs in during these four weeks. The one sign-in afterwards has to make up for
        // them: 30 + 3 * 4 = 42 rooms.
        Wait(Weeks * 7 * Day);
        mabel.SignIn();
        Assert.Equal(First + 3 * Weeks, Hung().Length);
        // Three in each week and not twelve at once: rooms that are made up for carry the time at
        // which they were due.
        Assert.All(Enumerable.Range(0, Weeks), week => Assert.Equal(3, HungIn(opening + (ulong)(week * 7 * Day))));
        AreForTheirSeason();

        Wait(Year * 7 * Day);
        mabel.SignIn();
        AreForTheirSeason();
        // By now each room has hung once, so the number stays at that of the templates while three
        // still have a time within the last week.
        Assert.Equal(NeighboursRoomTemplate.All.Count, Hung().Length);
        Assert.Equal(3, HungIn(Now - 7 * Day));
        // Signing in again at the same time must not hang anything more.
        mabel.SignIn();
        Assert.Equal(NeighboursRoomTemplate.All.Count, Hung().Length);

        // The rooms of the opening are passed over; those hung later must fit a class that was
        // open at their time.
        void AreForTheirSeason() => Assert.All(Hung().Where(work => work.Time > opening), work => Assert.True(VisitGalleryClassTemplate.Row(work.Class).IsOpenAt(work.Time)));
        // The start of the week is left out and its end counts, so a room on the border belongs to
        // one week.
        static int HungIn(ulong week) => Hung().Count(work => work.Time > week && work.Time <= week + 7 * Day);
    }

    /// In towns that are older than that, all rooms were there from the beginning.
    [Fact]
    public async Task So_it_does_where_all_rooms_have_hung_for_long()
    {
        var mabel = SignIn("mabel");
        await TestServer.Current.For("", (_, world) =>
        {
            var works = new GalleryWorks(world);
            // Rooms that hang already are left alone; the missing ones are added as if hung
            // yesterday.
            foreach (var room in NeighboursRoomTemplate.All.Where(room => world.Rows<GalleryWork>().Find(room.Keyname) == null))
                works.Hang(new(room.Keyname, room.ViewID, room.AuthorID, Now - Day, room.ClassID, room.FrameID, 0, "", "", room.Views, room.Praise));
            works.Save(new GalleryAuthor("", NeighboursRoomTemplate.All.Count, 0, 0, 0));
            return true;
        });
        var before = Hung();
        mabel.SignIn();
        Assert.Equal(before, Hung());
        Wait(7 * Day);
        mabel.SignIn();
        // As many rooms as before, but three rows differ: they were hung again instead of being
        // added.
        Assert.Equal((before.Length, 3), (Hung().Length, Hung().Except(before).Count()));
    }

    /// <summary>
    /// Sorted by key, so that two readings can be compared row by row.
    /// </summary>
    static GalleryWork[] Hung() => TestServer.Current.For("", (_, world) => world.Rows<GalleryWork>().Where($"Time > 0 ORDER BY Keyname")).Result;

    [Fact]
    public void Ten_times_praise_pays_and_comes_back_with_time()
    {
        var odile = SignIn("odile");
        var works = odile.Gallery.getnewlist(0);
        // The first nine bring no reward; the tenth pays and is also the last that she has.
        for (var i = 0; i < 9; i++) Assert.Null(odile.Gallery.praise(works[i].keyname).reward);
        Assert.Equal(10, odile.Gallery.praise(works[9].keyname).reward!.items[0].num);
        Assert.Equal(ErrorCode.NoPraiseLeft, Refusal(() => odile.Gallery.praise(works[10].keyname)));
        Wait(GalleryVisits.SecondsAPraise);
        // The wait gives back one praise, which this call spends: none is left, and the reward
        // doesn't come a second time.
        Assert.Equal((0, null), odile.Gallery.praise(works[10].keyname) is var next ? (next.surplus, next.reward) : default);

        // Within a week everybody has moved the furniture.
        Assert.Equal(ErrorCode.PraisedAlready, Refusal(() => odile.Gallery.praise(works[0].keyname)));
        Wait(7 * 86_400);
        odile.Gallery.praise(works[0].keyname);
    }

    [Fact]
    public void The_walk_never_ends_and_passes_those_she_avoids()
    {
        var odile = SignIn("odile");
        var seen = new HashSet<string>();
        var avoided = odile.Gallery.getnewlist(0)[0].openid;
        odile.Gallery.blacklist(avoided);
        for (var i = 0; i < 10; i++)
        {
            // A 1 on the first call starts the walk, a 0 goes on with it.
            var next = odile.Gallery.getrecomend(i == 0 ? 1 : 0);
            Assert.NotEmpty(next.workids);
            foreach (var work in next.workids) Assert.NotEqual(avoided, odile.Gallery.getgalleryview(work, recommend: 1).openid);
            seen.UnionWith(next.workids);
        }
        // Ten rounds together have shown every work except those of the avoided author. A set is
        // used because a walk without end may come back to the same work.
        Assert.Equal(Hung().Count(work => work.Player != avoided), seen.Count);
        // Following somebody takes her off the list of those avoided.
        Assert.Equal((1, 0), (odile.Gallery.follow(avoided).isfollow, odile.Gallery.getplayerview(avoided).isblacklist));
        Assert.Equal(1, odile.Gallery.getplayerview(avoided).fansnum);
    }
}
