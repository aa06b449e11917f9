/*
 * Plays stories through the game's own windows to see that steps, answers, skipping, auto play and
 * rewards behave. Most tests write their steps into a list, which Tell packs into a table,
 * installs like a downloaded update and opens; a few open stories that the game already has. From
 * there a test taps, waits and looks at windows, labels and the lines that StoryManager has noted
 * as read. Steps have to be written before Tell, because it packs only what the list holds at that
 * moment.
 */
namespace Hemline.Tests;

public sealed class StoryTests : PlayedGame, IDisposable
{
    /// <summary>
    /// Written is both the number in the table's name and the one handed to UI_Story.Open; the two
    /// must agree or the story isn't found.
    /// </summary>
    const int Written = 900, FirstStage = 1010101;

    /// <summary>
    /// xUnit makes a new instance for each test, so no test finds tables that another one has
    /// downloaded. Dispose removes the folder with all that is in it.
    /// </summary>
    readonly string downloads = Directory.CreateTempSubdirectory("hemline-story").FullName;
    readonly List<StoryStepData> steps = [];
    /// <summary>
    /// Grows with each Download and is never cleared, so a later install still names the tables of
    /// an earlier one.
    /// </summary>
    readonly List<ListedFile> listed = [];

    public void Dispose() => Directory.Delete(downloads, recursive: true);

    /// <summary>
    /// Numbers the steps from 1 in the order of writing, and those numbers are what answers and
    /// jumps point to: a step put in the middle shifts the targets behind it. Cells that are left
    /// out become null, and an eighth one would be dropped without a word. Time is zero here, so a
    /// step that has to rest is added to the list by hand.
    /// </summary>
    void Write(StoryActionType action, params ReadOnlySpan<string?> cells)
    {
        string? Cell(ReadOnlySpan<string?> all, int number) => number < all.Length ? all[number] : null;
        steps.Add(new(steps.Count + 1, action, 0, 0, Cell(cells, 0), Cell(cells, 1), Cell(cells, 2), Cell(cells, 3), Cell(cells, 4), Cell(cells, 5), Cell(cells, 6)));
    }

    /// <summary>
    /// Returns once the window is open, not once the first line is shown; tests that look at a line
    /// wait a little longer.
    /// </summary>
    void Tell(StoryType type = StoryType.Album)
    {
        Download(($"story.{Written}.bin", Story()));
        UI_Story.Open(type, Written);
        WaitFor("UI_Story");
    }

    byte[] Story()
    {
        var story = new StoryStepTemplate();
        foreach (var step in steps) story.Add(step);
        return story.ToBinary();
    }

    /// As if an update had brought them.
    void Download(params ReadOnlySpan<(string Name, byte[] Bytes)> tables)
    {
        var store = new ContentStore(GameStart.Delivery, "en", downloads);
        foreach (var (name, bytes) in tables)
        {
            // Hash and length are taken from the very bytes that are written next, so the entry in
            // the list and the file agree.
            listed.Add(new($"{ContentFiles.Tables}/{name}", ContentFiles.Md5(bytes), bytes.Length));
            Files.Write(store.PathOf(listed[^1]), bytes);
        }
        // Hands over the whole list, not just the new tables. A test that downloads sounds first
        // and then calls Tell keeps both.
        TableManager.Instance.Use(store.Install([.. listed]));
    }

    /// Some that the server has heard of, and some that only this device remembered until now. What followed a contest follows another one today.
    [Fact]
    public void What_she_has_been_told_no_other_device_tells_again()
    {
        const int Opening = 301, Told = 12, AfterSecond = 13;
        // Only Told is remembered under its own number. The other two stories have to be worked
        // out from these marks.
        string[] marks = ["UI_Activity.ActivityFirstStoryPlayFlag2101", "StoryTold1010102"];
        ToldStories.Instance.Remember(Told);
        foreach (var mark in marks) PlayerPrefsEX.SetBool(mark, true, isGlobal: false);
        Restart();
        // Time for the game to pass on what it knows before the device forgets it.
        Wait(1);
        // With the marks and the device's own list gone, the second start can learn of these
        // stories only from the server.
        foreach (var key in marks.Append("ToldStories")) PlayerPrefsEX.DeleteKey(key, isGlobal: false);
        Restart();
        Assert.All([Opening, Told, AfterSecond], story => Assert.True(ToldStories.Instance.Knows(story)));
    }

    /// <summary>
    /// The first tap on skip brings up the gist, and OK there leaves the story open, since its skip
    /// button can be tapped again. That second tap has to lead straight home.
    /// </summary>
    [Fact]
    public void Whoever_taps_once_more_isnt_asked_again()
    {
        const int Second = 12;
        UI_Story.Open(StoryType.Album, Second);
        WaitFor("UI_Story");
        Tap("UI_Story/BtnSkip");
        WaitFor("UI_StoryGist");
        Tap("UI_StoryGist/OKBtn");
        Tap("UI_Story/BtnSkip");
        WaitFor("UI_MainCity");
        Assert.False(UIManager.IsOpen("UI_StoryGist"));
    }

    [Fact]
    public void A_story_of_the_morning_has_its_own_light_also_in_the_evening()
    {
        const int FiveOnTheLine = 1, Hour = 3600;
        Clock.Set((ulong)Clock.Now + 13 * Hour);
        // Going to the shop and back brings up the home scene at the new hour. The check for the
        // night picture is needed: without it the last one could pass on a background that had
        // been the day's all along.
        UI_Shop.Open(ShopType.Hot);
        WaitFor("UI_Shop");
        Tap("UI_TopBar/BtnReturn");
        WaitFor("UI_MainCity");
        Assert.Equal("scenes/home-night", UIManager.GetUI<UI_Scene>()!.BackgroundImagePath);
        UI_Story.Open(StoryType.Album, FiveOnTheLine);
        WaitFor("UI_Story");
        Assert.Equal("scenes/home-day", UIManager.GetUI<UI_Scene>()!.BackgroundImagePath);
    }

    [Fact]
    public void A_touch_on_the_title_card_goes_on()
    {
        Write(StoryActionType.ShowPrelude, "The first day", "Rain at three");
        Write(StoryActionType.ShowDialogue, "It will rain.");
        Write(StoryActionType.PlayerClick);
        Write(StoryActionType.StoryEnd);
        Tell();
        WaitFor("UI_StagePrelude");
        Wait(0.6);
        Tap("UI_StagePrelude/BtnClose");
        // Only a tenth of a second lies between the touch and the check, so it's the touch that
        // has to close the card.
        Wait(0.1);
        Assert.False(UIManager.IsOpen("UI_StagePrelude"));
    }

    [Fact]
    public void The_log_holds_the_road_that_was_taken_and_no_other()
    {
        Write(StoryActionType.ShowDialogue, "question", "@PlayerName");
        // The number behind each answer is the step it leads to: yes goes to step 3, no to step 6.
        // The click in step 5 carries an 8, which takes the yes road past the two no lines to the
        // aside that both share.
        Write(StoryActionType.AskQuestion, null, "yes,3", "no,6");
        Write(StoryActionType.ShowDialogue, "yes 1");
        Write(StoryActionType.ShowDialogue, "yes 2");
        Write(StoryActionType.PlayerClick, "8");
        Write(StoryActionType.ShowDialogue, "no 1");
        Write(StoryActionType.ShowDialogue, "no 2");
        Write(StoryActionType.ShowAside, "both");
        Write(StoryActionType.PlayerClick);
        Write(StoryActionType.StoryEnd);
        Tell();
        Wait(1);
        Tap("UI_Story/Answers_Go[1]");
        Wait(1);

        // The second answer leads through steps 6, 7 and 8. The question's own step adds nothing
        // to the log; the first entry is the dialogue before it.
        Assert.Equal(["question", "no 1", "no 2", "both"], StoryManager.Instance.ReadLines.Select(line => line.Param1!));
        Tap("UI_Story/BtnLog");
        // The log shows the player's name where the cell holds a placeholder.
        Assert.Equal("Rosalind", Text("UI_Story/LogList[0]/Name"));
    }

    /// Every kind of step, each with nothing it could work with: the story reaches its last line, and no touch stays blocked.
    [Fact]
    public void Whatever_is_missing_or_wrong_the_story_goes_on()
    {
        // These stop for the player or end the story, so the last line would never be reached by
        // waiting alone.
        StoryActionType[] waiting = [StoryActionType.PlayerClick, StoryActionType.ShowPrelude, StoryActionType.StoryEnd];
        // The cast doesn't ask whether 77 has a name, so this also tries a kind of step taken from
        // a bare number. Each kind comes twice, first with no cells at all and then with seven
        // that make no sense.
        foreach (var action in Enum.GetValues<StoryActionType>().Except(waiting).Append((StoryActionType)77))
        {
            Write(action);
            Write(action, "1", "no/such/picture", "x,y", "z", "?", "-", "no/such/face");
        }
        Write(StoryActionType.ShowDialogue, "name.septima");
        Tell();
        Wait(20);
        // The question with cells does offer answers and waits for one. There is a single tap for
        // two questions, so the one without cells has to pass by itself.
        Tap("UI_Story/Answers_Go[0]");
        Wait(20);

        Assert.Equal("Septima Holt", Text("UI_Story/TalkText"));
        // It has no end, so the player gets a way out.
        Tap("UI_Story/BtnClose");
        WaitFor("UI_MainCity");
    }

    /// Or as long as its voice, which is one of five seconds here.
    [Theory]
    [InlineData(null, 2.5)]
    [InlineData("odette_1", 5)]
    public void Under_auto_play_a_line_stays_for_two_and_a_half_seconds(string? voice, double seconds)
    {
        var sounds = new SoundNameTemplate();
        sounds.Add(new("Audio/chara_voice/odette_1.ogg", "sound/effects/bells"));
        Download(("sound_names.bin", sounds.ToBinary()));
        Write(StoryActionType.ShowDialogue, "name.septima");
        Write(StoryActionType.PlayerClick);
        // The voice belongs in the seventh cell, hence the five nulls before it.
        Write(StoryActionType.ShowDialogue, "name.odette", null, null, null, null, null, voice);
        Write(StoryActionType.PlayerClick);
        Write(StoryActionType.StoryEnd);
        Tell();
        Wait(0.5);
        // Auto play also takes the click that the story is waiting at, so the second line is there
        // at once and its time counts from here.
        Tap("UI_Story/BtnAuto");
        Assert.Equal("Odette", Text("UI_Story/TalkText"));
        // Looks shortly before and shortly after the line's time is up. Without a voice that is at
        // 2.3 seconds, when the story must still be open, and at 2.8, when it must be gone; with
        // the voice at 4.8 and 5.3.
        Wait(seconds - 0.2);
        Assert.True(UIManager.IsOpen("UI_Story"));
        Wait(0.5);
        Assert.False(UIManager.IsOpen("UI_Story"));
    }

    /// Nobody waits for scenery: a tap passes over it, to the next line and no further.
    [Fact]
    public void A_tap_ends_the_rests_before_a_line()
    {
        Write(StoryActionType.ShowDialogue, "name.septima");
        Write(StoryActionType.PlayerClick);
        Write(StoryActionType.LoadBackground, "scenes/shop");
        // Three rests of three seconds make nine, far more than the test waits altogether. The
        // second line can therefore only show if the tap has cut them short.
        for (var rest = 0; rest < 3; rest++) steps.Add(new(steps.Count + 1, StoryActionType.HideAside, 0, Time: 3, null, null, null, null, null, null, null));
        Write(StoryActionType.ShowDialogue, "name.odette");
        Write(StoryActionType.PlayerClick);
        Write(StoryActionType.StoryEnd);
        Tell();
        Wait(0.5);
        Tap("UI_Story/NextStepButton");
        Wait(0.5);
        Assert.False(Sees("UI_Story/StoryTalk_Go"));
        Tap("UI_Story/BtnHurry");
        Wait(0.5);
        // The click behind this line still holds the story. Had the tap gone further, the story
        // would have ended and the line wouldn't be there to read.
        Assert.Equal("Odette", Text("UI_Story/TalkText"));
    }

    [Fact]
    public void Stories_and_all_other_texts_call_a_heroine_what_the_player_calls_her()
    {
        Player.Me.GetCharacter(1)!.Name = "Tilly";
        Assert.Equal("That’s what it’s for, Tilly.", StoryWords.Line("story.1.5"));
        // Her name may look like a place for something else.
        var linnea = CharacterManager.CreateCharacter(3);
        linnea.Name = "{9}";
        // She has to be among the player's characters, since SourceOf is given only an item's
        // number and no heroine.
        Player.Me.Characters.Add(linnea);
        Assert.StartsWith("{9} gives a seal for every piece from “The Outside Pocket”", DropWay.SourceOf(162001));
    }

    /// Make-up takes the place of her face, and has no others.
    [Fact]
    public void She_keeps_her_painted_face_whatever_the_story_says()
    {
        const int CherryLips = 726016;
        Write(StoryActionType.LoadNpc, "1", "@PlayerSelect", "0,0", "1,1,1", "0,0,0", "1", "sad");
        Write(StoryActionType.ShowDialogue, "name.septima");
        Write(StoryActionType.PlayerClick);
        Write(StoryActionType.StoryEnd);
        // Does by hand what Tell does, because Tell has no way to pass an outfit.
        Download(($"story.{Written}.bin", Story()));
        UI_Story.Open(StoryType.Album, Written, outfit: [EquipItemManager.Instance.GetOrCreateEquipItem(CherryLips)]);
        WaitFor("UI_Story");
        Wait(2);
        // The picture itself isn't wanted. Drawing it once puts the figure's layers through the
        // renderer before the errors are looked at.
        Screen.Render().Dispose();

        // Only one person was loaded, so the first child is hers. The step asks for a sad face,
        // yet among the pictures of all her parts there must be the lips once and nothing from the
        // face folder.
        var drawn = Find("UI_Story/CharacterParent").Children[0].Children.OfType<Figure>().SelectMany(part => part.Layers.Select(layer => layer.Picture)).ToArray();
        Assert.Single(drawn, layer => layer.EndsWith("makeup/cherry-lips", StringComparison.Ordinal));
        Assert.DoesNotContain(drawn, layer => layer.Contains("/face/"));
        Assert.Empty(Loop.Errors);
    }

    [Fact]
    public void A_skipped_question_answers_no_more()
    {
        // The answer leads back to the question itself, so one that still worked after the skip
        // would ask again.
        Write(StoryActionType.AskQuestion, null, "back to the start,1");
        Write(StoryActionType.ShowDialogue, "never said");
        Write(StoryActionType.StoryEnd);
        // Opened as a test, the window stays after the end, and its close button can be looked
        // for.
        Tell(StoryType.Test);
        Wait(0.5);
        StoryManager.Instance.SkipToEnd();
        Wait(0.5);

        Assert.False(Sees("UI_Story/Answers_Go"));
        Assert.True(Sees("UI_Story/BtnClose"));
        Assert.Empty(StoryManager.Instance.ReadLines);
    }

    /// Half-way, and when the second is over. Places grow upwards in a story's cells, and turns go against the clock.
    [Theory]
    [InlineData(StoryActionType.MoveCharacter, "1|-400,100|0,100|1", "x", -100, 0)]
    [InlineData(StoryActionType.ScaleCharacter, "1|1,1,1|2,2,1|1", "scale", 1.75, 2)]
    [InlineData(StoryActionType.FadeCharacter, "1||0|1", "opacity", 0.5, 0)]
    [InlineData(StoryActionType.CharacterJump, "1|30|1|1|1", "y", -30, 0)]
    [InlineData(StoryActionType.ChangeCharacterAttribute, "1|50,20||0,0,8", "rotation", -8, -8)]
    [InlineData(StoryActionType.MoveComic, "1|0,0|200,0|1", "x", 100, 200)]
    [InlineData(StoryActionType.ScaleComic, "1|0,0,1|1,1,1|1", "scale", 0.5, 1)]
    [InlineData(StoryActionType.RotateComic, "1|0,0,0|0,0,720|1", "rotation", -360, -720)]
    public void People_and_panels_move_as_the_step_says(StoryActionType action, string cells, string what, double halfWay, double atTheEnd)
    {
        Write(StoryActionType.LoadNpc, "1", "heroine/cast/septima-holt", "0,0", "1,1,1", "0,0,0", "1");
        Write(StoryActionType.LoadComic, "1", "banners/story-1", "400,400", "0,0", "1,1,1", "0,0,0", "1");
        Write(StoryActionType.PlayerClick);
        // Splitting at the bars leaves an empty text, not null, where nothing stands between two
        // of them, as in the cell where a fade would name its start.
        Write(action, cells.Split('|'));
        Write(StoryActionType.PlayerClick);
        Tell();
        Wait(1);
        // A person and a panel are loaded in every case, each alone under its own parent; the end
        // of the action's name decides which one is watched.
        var moved = Find(action.ToString().EndsWith("Comic", StringComparison.Ordinal) ? "UI_Story/ComicAnchor" : "UI_Story/CharacterParent").Children[0];
        double Now() => what switch { "x" => moved.OffsetX, "y" => moved.OffsetY, "scale" => moved.Scale, "rotation" => moved.Rotation, _ => moved.Opacity };

        Press("UI_Story/NextStepButton");
        Pointer.Release();
        Wait(0.5);
        // The half-way values tell the kind of movement. A person going from -400 to 0 is at -100
        // after half the second, three quarters of the way, while a panel going from 0 to 200 is
        // at 100, just half. The tolerance grows with the way still to go: 15.01 for that person,
        // which keeps an even pace, at -200, well outside. A change that happens at once gets only
        // 0.01.
        Assert.Equal(halfWay, Now(), 0.01 + 0.15 * Math.Abs(halfWay - atTheEnd));
        // Now 1.1 seconds have passed and the movement is over, so the end has to be met almost
        // exactly.
        Wait(0.6);
        Assert.Equal(atTheEnd, Now(), 0.001);
    }

    /// Equal things come as one, a pack is opened, and who hears the story again hears only the story.
    [Fact]
    public void A_stop_that_is_nothing_but_a_story_pays_once()
    {
        const int Pack = 203001, Always = 10_000;
        Write(StoryActionType.ShowDialogue, "name.septima");
        Write(StoryActionType.StoryEnd);
        var stages = new StageTemplate();
        foreach (var stage in StageTemplate.All)
        {
            // The downloaded table stands in for the whole old one, so all other stages are
            // carried over as they are. The first reward is emptied to keep the counts below to
            // what F_Reward gives.
            stages.Add(stage.StageID != FirstStage ? stage : stage with
            {
                StageType = StageType.Story,
                StoryID = Written,
                First_Reward = [],
                F_Reward = [new(ItemID.Gold, 30, Always), new(ItemID.Gold, 20, Always), new(Pack, 1, Always)],
            });
        }
        Download(($"story.{Written}.bin", Story()), ("stage.bin", stages.ToBinary()));

        var before = Player.Me.Gold;
        HearFirstStage();
        WaitFor("UI_ItemGet");
        // 30 and 20 come as one heap of 50, and the other 2 come out of the pack. The next window
        // shows the one other thing from it.
        Assert.Equal("×52", Text("UI_ItemGet/CountText"));
        Tap("UI_ItemGet/BtnCloseWindow");
        Wait(0.5);
        Assert.Equal("×1", Text("UI_ItemGet/CountText"));
        Tap("UI_ItemGet/BtnCloseWindow");
        WaitFor("UI_Story");
        var brass = Player.Me.Gold;
        Assert.Equal(before + 52, brass);
        Tap("UI_Story/BtnClose");
        WaitFor("UI_Stage");
        Assert.True(StageManager.Instance.IsStageCompleted(FirstStage));

        HearFirstStage();
        // HearFirstStage has already waited two seconds, time in which a second reward would have
        // shown itself.
        Assert.False(UIManager.IsOpen("UI_ItemGet"));
        Assert.Equal(brass, Player.Me.Gold);
    }

    /// <summary>
    /// Works from the city as well as from the stage window, where the first hearing ends. The last
    /// wait lets the short story, which has no click in it, run to its end.
    /// </summary>
    void HearFirstStage()
    {
        if (!UIManager.IsOpen("UI_Stage")) Tap("UI_MainCity/BtnStory");
        WaitFor("UI_Stage");
        UI_StageInfo.Open(FirstStage);
        WaitFor("UI_StageInfo");
        Tap("UI_StageInfo/Start_Btn");
        WaitFor("UI_Story");
        Wait(2);
    }

    /// What is written behind an end belongs to another road.
    [Fact]
    public void An_end_in_the_middle_is_the_end()
    {
        Write(StoryActionType.AskQuestion, null, "leave,2", "stay,3");
        Write(StoryActionType.StoryEnd);
        Write(StoryActionType.ShowDialogue, "she stays");
        Write(StoryActionType.StoryEnd);
        Tell(StoryType.Test);
        Wait(0.5);
        Tap("UI_Story/Answers_Go[0]");
        // Long enough for the line behind the first end to be read, if the story ran on into it.
        Wait(3);
        Assert.Empty(StoryManager.Instance.ReadLines);
    }

    /// The stories as they are written, by both roads: each has an end, and each line a speaker who is there.
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Every_story_comes_to_its_end(int answer)
    {
        foreach (var story in StoryTemplate.All)
        {
            UI_Story.Open(StoryType.Album, story.ID);
            WaitFor("UI_Story");
            StoryManager.Instance.AutoPlay = true;
            // Waits a second each round and gives a story at most 300 seconds on the game's clock.
            // A question is answered only while touches aren't blocked, and the same answer is
            // used for every question of every story.
            for (var end = Clock.Time + 300; UIManager.IsOpen("UI_Story") && Clock.Time < end; Wait(1))
                if (Sees("UI_Story/Answers_Go") && !Pointer.IsBlocked) Tap($"UI_Story/Answers_Go[{answer}]");

            // Fails for a story that ran out of time, and otherwise leaves the game where the next
            // one can be opened.
            WaitFor("UI_MainCity");
            Assert.DoesNotContain("None", StoryManager.Instance.ReadLines.Select(line => Localization.GetText(line.Param1!)));
            // The index already points behind the step that was carried out last, hence the minus
            // one. If no such step is found, the null fails the check too.
            Assert.Equal(StoryActionType.StoryEnd, StoryManager.Instance.Steps.Find(StoryManager.Instance.CurrentIndex - 1)?.Action);
        }
    }

    /// Forty lines take longer than two minutes to hear, and a tour must not.
    [Fact]
    public void Forty_lines_pass_quickly_in_a_tour()
    {
        for (var line = 0; line < 40; line++)
        {
            Write(StoryActionType.LoadNpc, $"{line % 3 + 1}", line % 2 == 0 ? "heroine/cast/septima-holt" : "heroine/odette", "0,0", "1,1,1", "0,0,0", "1");
            Write(StoryActionType.ShowDialogue, $"line {line}", "name.septima", "", "1", null, $"{line % 3 + 1}");
            Write(StoryActionType.PlayerClick);
        }
        Write(StoryActionType.StoryEnd);
        Tell();
        var (before, begin) = (Environment.CpuUsage.TotalTime, Clock.Time);
        Tap("UI_Story/BtnAuto");
        WaitFor("UI_MainCity", 200);

        // The lower bound shows that the lines were really played and not skipped.
        Assert.True(Clock.Time - begin > 40 * StoryManager.ShortestInterval);
        // Processor time of the whole process, not time on the game's clock, so whatever else runs
        // in it counts as well.
        Assert.InRange((Environment.CpuUsage.TotalTime - before).TotalSeconds, 0, 10);
    }
}
