/*
 * Plays the gallery windows as a visitor would, with taps, drags and turns of the wheel, and
 * checks what is on screen, what the windows hold and what the test server has noted. Tests of a
 * single work build it with Work and open it with Visit; the others open a window themselves, wait
 * for it by name and then let time pass so that answers can arrive. Works, lost answers and the
 * clock belong to TestServer.Current, and a test sets them before the step that depends on them.
 * Widget paths begin with the window's name, so the theories take the part before the slash to
 * know what to wait for.
 */
using System.Numerics;
using Hemline.GameServer;

namespace Hemline.Tests;

/// What visitors see of a work, whatever others have sent.
public class GalleryWindowTests : PlayedGame
{
    static VisitGalleryOneWorkInfo Work(string data, string title = "A room") => HungRooms.Sample with { keyname = "0", openid = "somebody", nickname = "Mabel", data = data, title = title };

    void Visit(VisitGalleryOneWorkInfo work)
    {
        // Opening only asks for the window, so its name is awaited and a second more is given. The
        // picture is thrown away: it is painted so that a work that breaks the drawing fails here.
        UI_VisitGallery_OneWorkShow.Open(work);
        WaitFor("UI_VisitGallery_OneWorkShow");
        Wait(1);
        Screen.Render().Dispose();
    }

    /// <summary>
    /// "%%%" is no Base64 at all, while the last one is well formed, so trouble can come at the
    /// decoding or only after it.
    /// </summary>
    [Theory, InlineData(""), InlineData("%%%"), InlineData("AQAAAAUAAAA=")]
    public void Of_a_spoilt_work_the_card_is_left_and_the_way_back(string data)
    {
        Visit(Work(data));
        Assert.Contains("A room", Text("UI_VisitGallery_OneWorkShow/WorkInfo/PlayerInfo"));
        Tap("UI_TopBar/BtnReturn");
        WaitFor("UI_MainCity");
        // Looked at last, so that errors on the way back to the city count too.
        Assert.Empty(Loop.Errors);
    }

    [Fact]
    public void What_a_newer_game_has_laid_into_a_room_is_passed_over()
    {
        var place = new VisitGalleryPlace(new Vector3(0, 0, 2800), default, new(0.88f, 0.88f, 1));
        // Numbers from 999_996 up and the 77 stand for what this game doesn't know; 1 and 730003
        // it knows.
        var record = new VisitGalleryServerData(999_999, 999_998, 1, [new(1, [999_997], place), new(77, [], place)], [new(999_996, place, 0), new(730003, place, 0)]);
        Visit(Work(Convert.ToBase64String(record.Serialize())));
        // Of the four things laid in, 77 and 999_996 fall out. Thing 1 stays although its own list
        // names the unknown 999_997: an unknown part doesn't take the whole with it. Sorting makes
        // the order of Objects irrelevant.
        Assert.Equal([1, 730003], HungRooms.Furnish(Work(Convert.ToBase64String(record.Serialize()))).Objects.Select(thing => thing.TemplateID).Order());
        Assert.Empty(Loop.Errors);
    }

    [Fact]
    public void Whoever_pulls_the_newest_rooms_down_gets_what_has_come_since()
    {
        UI_VisitGallery_TopicInfo.Open(isNewest: true);
        WaitFor("UI_VisitGallery_TopicInfo");
        Wait(1);
        var before = Newest();
        Drag("UI_VisitGallery_TopicInfo/NewWorkList", 0, 600);
        Wait(2);
        // Compares references, not contents: the pull must have put a new list in place, even if
        // the same rooms hang in it.
        Assert.NotSame(before, Newest());

        static object Newest() => UIManager.GetUI<UI_VisitGallery_TopicInfo>()!.newest!.Works;
    }

    public static TheoryData<string, Action> LongWalls => new()
    {
        { "UI_VisitGallery_TopicInfo/NewWorkList", () => UI_VisitGallery_TopicInfo.Open(isNewest: true) },
        { "UI_VisitGallery_AllWorkDisplay/PlayerWorkList", () => UI_VisitGallery_AllWorkDisplay.Open("~102") },
        { "UI_VisitGallery_ClassView/WorkList", () => UI_VisitGallery_ClassView.Open(1) },
    };

    [Theory, MemberData(nameof(LongWalls))]
    public void A_long_wall_says_that_there_is_more_and_the_wheel_or_a_pull_brings_it(string path, Action open)
    {
        const int Page = VisitGallery.WorksOnPage;
        // The works must hang before the window opens and asks for its first page. Each gets a
        // keyname of its own and is a little older than the one before, and "~102" is also whose
        // wall the second case opens.
        Finish(TestServer.Current.For("", (_, world) =>
        {
            var room = NeighboursRoomTemplate.All[0];
            for (var i = 0; i < 4 * Page; i++) new GalleryWorks(world).Hang(new($"{room.Keyname}-{i}", 90_000_000 + i, "~102", (ulong)(Clock.Now - i), 1, room.FrameID, 0, "", "", 0, 0));
            return true;
        }));
        var window = path.Split('/')[0];
        open();
        WaitFor(window);
        Wait(1);
        var wall = (ListView)Find(path);
        var place = wall.PlaceOnScreen;
        Pointer.Scroll(place.MidX, place.MidY, 160);
        Wait(1);
        // One notch from the top is too far from the end to ask for more, so the first page is
        // still all there is.
        Assert.Equal(Page, wall.Count);
        Assert.False(Sees($"{window}/GridDownInfoText"));

        // It turns faster than answers come.
        for (var notch = 0; notch < 60; notch++) Pointer.Scroll(place.MidX, place.MidY, 160);
        Wait(2);
        // Sixty notches together bring one page, not one each: the count goes from Page to 2 *
        // Page.
        Assert.Equal(2 * Page, wall.Count);

        // Share runs from 0 at the top to 1 at the end. At the end the wall says that there is
        // more, but doesn't fetch it by itself.
        wall.Share = 1;
        Wait(0.1);
        Expect($"{window}/GridDownInfoText", Localization.GetText("UI_KVDN_LoopScrollTips.DOWN"));
        Pointer.Press(place.MidX, place.MidY);
        // At the end there is nothing left to scroll, so 100 further up is a pull. The hint
        // changes while the pointer is still held, and the third page is counted after the
        // release.
        Pointer.Move(place.MidX, place.MidY - 100);
        Wait(0.2);
        Expect($"{window}/GridDownInfoText", Localization.GetText("UI_KVDN_LoopScrollTips.UPDATE"));
        Pointer.Release();
        Wait(2);
        Assert.Equal(3 * Page, wall.Count);
        Assert.False(Sees($"{window}/GridDownInfoText"));

        // Each turn is long enough to reach the end, and the wait lets its page arrive before the
        // next one.
        for (var turn = 0; turn < 5; turn++)
        {
            Pointer.Scroll(place.MidX, place.MidY, 100_000);
            Wait(2);
        }
        // Four pages were hung above, and the range leaves room for other works on the same wall.
        // Once all are there, the hint must be gone.
        Assert.InRange(wall.Count, 4 * Page, 6 * Page);
        Assert.False(Sees($"{window}/GridDownInfoText"));

        wall.Share = 0;
        Pointer.Press(place.MidX, place.MidY);
        Pointer.Move(place.MidX, place.MidY + 40);
        Wait(0.2);
        Expect($"{window}/GridTopInfoText", Localization.GetText("UI_KVDN_LoopScrollTips.UP"));
    }

    [Fact]
    public void Another_order_of_a_theme_is_seen_from_its_top()
    {
        UI_VisitGallery_ClassView.Open(1);
        WaitFor("UI_VisitGallery_ClassView");
        Wait(1);
        // Moves the wall away from its top first; otherwise position 0 would prove nothing.
        Drag("UI_VisitGallery_ClassView/WorkList", 0, -500);
        Tap("UI_VisitGallery_ClassView/CenterToggle");
        Wait(1);
        Assert.Equal(0, ((ListView)Find("UI_VisitGallery_ClassView/WorkList")).Position);
    }

    [Fact]
    public void The_first_heart_of_ten_comes_back_half_an_hour_after_it_was_given()
    {
        UI_VisitGallery_TopicInfo.Open();
        WaitFor("UI_VisitGallery_TopicInfo");
        // Lets a third of the time pass before the heart is given. A count that ran from the
        // opening would show about two thirds of SecondsAPraise, far below the range, whose ten
        // seconds only cover the waits.
        TestServer.Current.Clock.Skip(GalleryVisits.SecondsAPraise / 3);
        Wait(5);
        Tap("UI_VisitGallery_TopicInfo/WorkInfo/PraiseBtn");
        Wait(2);
        Assert.InRange(VisitGalleryViewManager.Instance.NextPraise!.Value.TotalSeconds, GalleryVisits.SecondsAPraise - 10, GalleryVisits.SecondsAPraise);
    }

    [Fact]
    public void A_theme_that_ends_while_she_stands_in_the_hall_makes_room_for_the_next()
    {
        var ending = VisitGalleryClassTemplate.Open((ulong)Clock.Now).MinBy(theme => theme.EndTime)!;
        // Goes to 30 seconds before the earliest end. After the wait of 5 the banner must still
        // hang, and the wait of 90 carries her well past the end.
        TestServer.Current.Clock.Skip((long)(ending.EndTime - (ulong)Clock.Now) - 30);
        Wait(5);
        UI_VisitGallery_ArtGallery.Open();
        WaitFor("UI_VisitGallery_ArtGallery");
        Assert.True(Sees(Banner()));
        Wait(90);
        Assert.False(Sees(Banner()));

        // Looks for the theme by its ClassID, so another theme that takes its place isn't mistaken
        // for it.
        string Banner() => $"UI_VisitGallery_ArtGallery/ClassList[ClassID={ending.ClassID}]";
    }

    /// Further than the server names at once.
    [Fact]
    public void Only_rooms_that_she_has_been_shown_count_as_visited()
    {
        UI_VisitGallery_TopicInfo.Open();
        WaitFor("UI_VisitGallery_TopicInfo");
        List<string> shown = [];
        for (var room = 0; room < 10; room++)
        {
            Wait(1);
            shown.Add(UIManager.GetUI<UI_VisitGallery_TopicInfo>()!.walk!.Work!.keyname);
            // Compares the whole list in order before she moves on. A room that was fetched ahead
            // but not yet shown would be one too many.
            TestServer.Do(player => Assert.Equal(shown, player.Get<GalleryVisits>().Seen));
            Tap("UI_VisitGallery_TopicInfo/RightArrowBtn");
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_walks_through_the_rooms_hears_of_none_that_is_gone_by_then(bool isNext)
    {
        UI_VisitGallery_TopicInfo.Open();
        WaitFor("UI_VisitGallery_TopicInfo");
        Wait(1);
        var walk = UIManager.GetUI<UI_VisitGallery_TopicInfo>()!.walk!;
        var (here, next) = (walk.Work!.keyname, "");
        // Must be finished before works are taken down, because it fills in which room comes next.
        Finish(LookAhead());
        Finish(TestServer.Current.For("", (_, world) =>
        {
            var works = new GalleryWorks(world);
            foreach (var work in works.Newest(0, 1_000))
                if (work.Keyname != here && work.Keyname == next == isNext) works.TakeDown(work);
            return true;
        }));
        for (var room = 0; room < 3; room++)
        {
            Tap("UI_VisitGallery_TopicInfo/RightArrowBtn");
            Wait(0.5);
            Assert.False(Sees("UI_RollMessage/First"));
        }

        async Task LookAhead() => next = (await walk.LookAhead())!.keyname;
    }

    public static TheoryData<string, Action> Walls => new()
    {
        { "UI_VisitGallery_TopicInfo/WorkInfo", () => UI_VisitGallery_TopicInfo.Open() },
        { "UI_VisitGallery_TopicInfo/NewWorkList[0]", () => UI_VisitGallery_TopicInfo.Open(isNewest: true) },
        { "UI_VisitGallery_AllWorkDisplay/PlayerWorkList[0]", () => UI_VisitGallery_AllWorkDisplay.Open("~102") },
        { "UI_VisitGallery_ClassView/WorkList[0]", () => UI_VisitGallery_ClassView.Open(1) },
        { "UI_VisitGallery_ArtGallery/TopWorks[0]", () => UI_VisitGallery_ArtGallery.Open() },
    };

    [Theory, MemberData(nameof(Walls))]
    public void Works_that_could_not_be_fetched_can_be_asked_for_again(string works, Action open)
    {
        var window = works.Split('/')[0];
        // Set before opening, and far more than a window asks for, so that repeated calls are lost
        // as well. Zero ends it later, before AgainBtn is tapped.
        TestServer.Current.Faults.LoseNextAnswers(1_000);
        open();
        WaitFor(window);
        Wait(1);
        Assert.False(Sees(works));

        TestServer.Current.Faults.LoseNextAnswers(0);
        Tap($"{window}/MissingWorks/AgainBtn");
        Wait(1);
        Assert.True(Sees(works));
        Assert.False(Sees($"{window}/MissingWorks"));
    }

    [Fact]
    public void A_gallery_that_is_switched_off_has_no_door_and_no_lesson_leads_there()
    {
        const ulong WalkRound = 1 << 12;
        // Clears the one bit that marks the lesson as done, then restarts so that the game reads
        // the mask from the server again.
        TestServer.Do(player => player.Get<Profile>().GuideMasks[2] &= ~WalkRound);
        Restart();
        Wait(5);
        var mapping = UpdateManager.Instance.ServerMapping!;
        // Changes a copy; the untouched mapping is put back below. UI_PVP_Main stays open
        // meanwhile, so its door must appear without the window being opened again.
        UpdateManager.Instance.ServerMapping = mapping with { KVDNSwitch = 0 };
        Assert.False(IsLedThere());
        UI_PVP_Main.Open();
        WaitFor("UI_PVP_Main");
        Assert.False(Sees("UI_PVP_Main/BtnKVDN"));

        UpdateManager.Instance.ServerMapping = mapping;
        Assert.True(IsLedThere());
        Wait(1);
        Assert.True(Sees("UI_PVP_Main/BtnKVDN"));

        static bool IsLedThere()
        {
            UIManager.Close("UI_Guide");
            // Forgets that the lesson was offered, so that the second question isn't answered by
            // the first.
            PlayerPrefsEX.SetBool("GuideOffered.210", false, isGlobal: false);
            return GuideManager.Instance.Begin("UI_MainCity");
        }
    }

    [Fact]
    public void A_title_is_no_markup()
    {
        Visit(Work("", "<size=200><b>Mine</b>"));
        var title = UIManager.GetUI<UI_VisitGallery_OneWorkShow>()!.Root.Find("PlayerInfo")!;
        // Counts the letters laid out. All 21 must be there; were the tags obeyed, only the 4 of
        // "Mine" would remain.
        Assert.Equal("<size=200><b>Mine</b>".Length, ((Text)title).Letters);
    }
}
