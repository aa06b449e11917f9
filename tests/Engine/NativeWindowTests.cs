/*
 * Opens real SDL windows on a virtual screen and checks both directions: what the game draws has
 * to appear there, and what SDL reports has to reach the game. Tests make a NativeWindow, put
 * events into SDL's queue with Push, let window.Run handle them, and then look at the state of
 * Screen, Loop or UIManager. AssertShows compares the virtual screen with a picture that
 * Screen.Render draws. Handle takes the first window that SDL knows, so a test has one open at a
 * time.
 */
using System.Runtime.InteropServices;
using System.Text;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Hemline.Tests;

/// In a real window. They need a virtual screen that lies in a file; .ci/run starts them with one.
public sealed unsafe class NativeWindowTests : PlayedGame, IDisposable
{
    readonly VirtualScreen screen = VirtualScreen.OrSkip();

    /// <summary>
    /// The hint and the fit of Screen belong to the whole process and would outlast the test.
    /// Fitting the screen to its own width and height makes one pixel of one unit.
    /// </summary>
    public void Dispose()
    {
        SDL_SetHint(SDL_HINT_OPENGL_LIBRARY, null as string);
        Screen.Fit((int)Screen.Width, (int)Screen.Height);
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1000, 600)]
    [InlineData(400, 1800)]
    public void A_window_of_any_shape_shows_the_whole_game(int width, int height)
    {
        using var window = new NativeWindow(500, 900);
        SDL_SetWindowPosition(Handle, 0, 0);
        SDL_SetWindowSize(Handle, width, height);
        window.Run(0.5);
        // The smaller ratio decides, so that the whole game fits in; in the other direction a
        // margin is left.
        Assert.Equal(Math.Min(width / Screen.Width, height / Screen.Height), Screen.PixelsPerUnit, 0.001f);
        AssertShows(window);
    }

    [Fact]
    public void Without_OpenGL_the_processor_draws()
    {
        // This has to come before the window is made, since SDL loads the library for it. A path
        // at which nothing lies makes that fail.
        SDL_SetHint(SDL_HINT_OPENGL_LIBRARY, "/there/is/none.so");
        using var window = new NativeWindow(540, 960);
        AssertShows(window);
        SDL_SetWindowSize(Handle, 300, 700);
        window.Run(0.5);
        AssertShows(window);
    }

    [Fact]
    public void A_graphics_card_that_forgot_everything_is_told_again()
    {
        using var window = new NativeWindow(540, 960);
        AssertShows(window);
        // With the context go the textures and all else that was made in it. The next Draw meets a
        // window without one and has to bring everything back.
        SDL_GL_DestroyContext(SDL_GL_GetCurrentContext());
        window.Draw();
        AssertShows(window);
    }

    [Theory]
    [InlineData(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED, SDL_EventType.SDL_EVENT_WINDOW_RESTORED)]
    [InlineData(SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED, SDL_EventType.SDL_EVENT_WINDOW_EXPOSED)]
    public void A_window_that_is_minimised_or_covered_isnt_drawn_until_it_comes_back(SDL_EventType gone, SDL_EventType back)
    {
        // A screen on which nothing moves: what it has to show is soon drawn, unless nobody draws.
        Tap("UI_MainCity/BtnMission");
        Tap("UI_Mission/BtnMissionGetAll");
        Tap("UI_GiftItemShow/BtnOK");
        using var window = new NativeWindow(540, 960);
        // Now the system has said that it shows the window.
        window.Run(0.1);
        Push(new() { window = { type = gone } });
        // Drawing would take this mark away. That it is still there after four seconds shows that
        // nobody drew, and that it goes after the second event shows that drawing has begun again.
        Screen.IsOld = true;
        window.Run(4);
        Assert.True(Screen.IsOld);

        Push(new() { window = { type = back } });
        window.Run(2);
        Assert.False(Screen.IsOld);
    }

    /// Windows and macOS hold the game meanwhile, and ask only for pictures.
    [Fact]
    public void While_the_player_changes_its_size_a_window_shows_the_first_picture_and_later_the_game()
    {
        // SDL sets data1 to 1 for an expose that comes while the size is being changed.
        var resized = new SDL_Event { window = { type = SDL_EventType.SDL_EVENT_WINDOW_EXPOSED, data1 = 1 } };
        using var window = new NativeWindow(540, 960);
        var (time, pictures, start) = (Clock.Time, 0, new TaskCompletionSource());
        window.WaitFor(start.Task, (_, _) =>
        {
            // The event pushed below brings a second picture while the first is still being
            // handled. Without this return that one would push again, and complete the task twice,
            // which throws.
            if (++pictures > 1) return;
            Push(resized);
            start.SetResult();
        });
        // Two pictures, but no game time: until the awaited task is done, an expose shows the
        // picture without moving the clock.
        Assert.Equal((2, time), (pictures, Clock.Time));

        window.Run(0.1);
        time = Clock.Time;
        Push(resized);
        // No Run stands between the push and this line, so the event was handled within the push
        // itself, and a frame of the game with it.
        Assert.True(Clock.Time > time);
    }

    /// <summary>
    /// The numbers fit a screen of 1080 by 1920. A window that would stick out is moved just far
    /// enough: 1080 - 500 = 580, and 1920 - 800 = 1120. One that is larger than the screen loses
    /// its size, too: it becomes 1880 high and 1880 * 1080 / 1920 = 1057 wide, and lies in the
    /// middle, 11 from the left and 20 from the top.
    /// </summary>
    [Theory]
    [InlineData("as she has left it", 100, 200, 500, 800, 100, 200, 500, 800)]
    [InlineData("that screen is gone", 2500, 200, 500, 800, 580, 200, 500, 800)]
    [InlineData("its lower half would lie below the edge", 100, 1500, 500, 800, 100, 1120, 500, 800)]
    [InlineData("larger than the screen", 100, 200, 1200, 2100, 11, 20, 1057, 1880)]
    public void A_window_opens_where_all_of_it_is_seen(string why, int lastX, int lastY, int lastWidth, int lastHeight, int x, int y, int width, int height)
    {
        // Written before the window is made, because its last place is read from here.
        File.WriteAllText(Path.Combine(Device.Folder, "window.json"), $$"""{"X":{{lastX}},"Y":{{lastY}},"Width":{{lastWidth}},"Height":{{lastHeight}}}""");
        using var window = NativeWindow.ForThisScreen();
        // A window system moves and sizes windows in its own time; this waits until it has done
        // so, or the calls below might tell of an earlier state.
        SDL_SyncWindow(Handle);
        (int X, int Y, int Width, int Height) now;
        SDL_GetWindowPosition(Handle, &now.X, &now.Y);
        SDL_GetWindowSize(Handle, &now.Width, &now.Height);
        Assert.True((x, y, width, height) == now, $"{why}: {now}");
    }

    [Theory]
    [InlineData("image/png")]
    [InlineData("image/bmp")]
    public void A_copied_picture_can_be_pasted_elsewhere(string form)
    {
        using var window = new NativeWindow(540, 960);
        using var drawn = new SKBitmap(3, 2);
        drawn.Erase(SKColors.Plum);
        // One pixel of another colour, in a corner, betrays rows or columns that come out in
        // reverse; in a plain picture nobody would notice. It matters for BMP, whose rows usually
        // begin at the bottom.
        drawn.SetPixel(2, 0, SKColors.Teal);
        Device.Clipboard.Picture = drawn.Encode(SKEncodedImageFormat.Png, quality: 100).ToArray();
        nuint length;
        var bytes = SDL_GetClipboardData(form, &length);
        using var pasted = SKBitmap.Decode(new ReadOnlySpan<byte>((void*)bytes, (int)length));
        // SDL hands over memory that the caller has to free. The picture is decoded by now and
        // needs the bytes no longer.
        SDL_free(bytes);
        Assert.Equal(drawn.Pixels, pasted.Pixels);
    }

    /// Of what is offered it takes the first, and so many bytes as its header names.
    [Fact]
    public void Windows_can_take_a_copied_picture()
    {
        // In a BMP the file header takes 14 bytes, and the size of the pixel data stands 20 bytes
        // into the header behind it.
        const int LengthOfPixels = 34;
        using var window = new NativeWindow(540, 960);
        using var drawn = new SKBitmap(3, 2);
        Device.Clipboard.Picture = drawn.Encode(SKEncodedImageFormat.Png, quality: 100).ToArray();
        nuint count, length;
        var forms = SDL_GetClipboardMimeTypes(&count);
        var bytes = SDL_GetClipboardData(forms[0], &length);
        // Three by two pixels of four bytes are 24 bytes. The format allows a 0 here for
        // uncompressed pixels, but whoever copies as many bytes as the header names would then get
        // none.
        Assert.Equal(("BM", 3 * 2 * 4), (Encoding.ASCII.GetString((byte*)bytes, 2), *(int*)(bytes + LengthOfPixels)));
        SDL_free(forms);
        SDL_free(bytes);
    }

    [Fact]
    public void The_mouse_finds_what_the_player_sees()
    {
        // The window is much wider than the game, so a click that ignored the margin at the side
        // would miss the button.
        using var window = new NativeWindow(1000, 600);
        Click(window, "UI_MainCity/BtnMission");
        WaitFor("UI_Mission");
        Press(SDL_Keycode.SDLK_ESCAPE);
        window.Run(0.1);
        WaitFor("UI_MainCity");
    }

    [Fact]
    public void A_key_that_is_held_closes_one_window()
    {
        UIManager.Open("UI_Mission");
        WaitFor("UI_Mission");
        UIManager.Open("UI_Menu");
        WaitFor("UI_Menu");
        using var window = new NativeWindow(540, 960);
        Press(SDL_Keycode.SDLK_ESCAPE);
        // The first press closes UI_Menu, which lies on top. The ten that follow are marked as
        // repeats, as SDL does while a key is held, and mustn't reach UI_Mission below.
        for (var repeated = 0; repeated < 10; repeated++)
        {
            window.Run(0.1);
            Push(new() { key = { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_ESCAPE, repeat = true } });
        }
        window.Run(0.5);
        Assert.Equal((false, true), (UIManager.IsOpen("UI_Menu"), UIManager.IsOpen("UI_Mission")));
    }

    [Theory]
    [InlineData(SDL_Keycode.SDLK_RETURN)]
    [InlineData(SDL_Keycode.SDLK_SPACE)]
    public void A_key_presses_the_red_button(SDL_Keycode key)
    {
        UI_GiftInfo.Open([new(ItemID.Gold, 5)]);
        WaitFor("UI_GiftInfo");
        using var window = new NativeWindow(540, 960);
        window.Run(0.5);
        Press(key);
        window.Run(0.5);
        Assert.False(UIManager.IsOpen("UI_GiftInfo"));
    }

    [Fact]
    public void The_game_knows_whether_somebody_looks()
    {
        using var window = new NativeWindow(540, 960);
        // Gaining comes last, so Loop is left with the focus.
        foreach (var (what, hasFocus) in new[] { (SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST, false), (SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED, true) })
        {
            Push(new() { window = { type = what } });
            window.Run(0.1);
            Assert.Equal(hasFocus, Loop.HasFocus);
        }
    }

    [Fact]
    public void Japanese_is_composed_and_cut_and_pasted()
    {
        using var window = new NativeWindow(540, 960);
        UI_ChangePlayerName.Open();
        WaitFor("UI_ChangePlayerName");
        var line = (Input)Find("UI_ChangePlayerName/NameInputField");
        Click(window, "UI_ChangePlayerName/NameInputField");
        Assert.True(SDL_TextInputActive(Handle));

        // Everything is marked, so the first text that is really entered replaces the old name.
        // What is still being composed stays out of Text, hence "Rosalind" below.
        Press(SDL_Keycode.SDLK_A, SDL_Keymod.SDL_KMOD_LCTRL);
        Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "はる");
        window.Run(0.1);
        Assert.Equal("Rosalind", line.Text);
        Write(SDL_EventType.SDL_EVENT_TEXT_EDITING, "");
        Write(SDL_EventType.SDL_EVENT_TEXT_INPUT, "春");
        Write(SDL_EventType.SDL_EVENT_TEXT_INPUT, "🌸子");
        window.Run(0.1);
        Assert.Equal("春🌸子", line.Text);

        // The caret goes from the end to before 子, and then marks the blossom in one step,
        // although that is two chars in a C# string. Half of it would be cut otherwise.
        Press(SDL_Keycode.SDLK_LEFT);
        Press(SDL_Keycode.SDLK_LEFT, SDL_Keymod.SDL_KMOD_LSHIFT);
        Press(SDL_Keycode.SDLK_X, SDL_Keymod.SDL_KMOD_LCTRL);
        window.Run(0.1);
        Assert.Equal(("春子", "🌸"), (line.Text, SDL_GetClipboardText()));
        // Pasting at the end gives 春子🌸, and deleting at the beginning takes 春 away.
        Press(SDL_Keycode.SDLK_END);
        Press(SDL_Keycode.SDLK_V, SDL_Keymod.SDL_KMOD_LCTRL);
        Press(SDL_Keycode.SDLK_HOME);
        Press(SDL_Keycode.SDLK_DELETE);
        window.Run(0.1);
        Assert.Equal("子🌸", line.Text);
    }

    /// <summary>
    /// Disposing frees SDL's list of windows, not the window that the pointer names.
    /// </summary>
    static SDL_Window* Handle
    {
        get
        {
            using var windows = SDL_GetWindows();
            return windows![0];
        }
    }

    /// <summary>
    /// A widget knows its place in units of the game, the mouse speaks in pixels of the window;
    /// ToPixels leads from one to the other. Both events wait in the queue until Run, which also
    /// leaves a second for what the click opens.
    /// </summary>
    void Click(NativeWindow window, string path)
    {
        var place = Screen.ToPixels(Find(path).PlaceOnScreen);
        Push(new() { button = { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = place.MidX, y = place.MidY } });
        Push(new() { button = { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, button = 1, x = place.MidX, y = place.MidY } });
        window.Run(1);
    }

    [Fact]
    public void A_key_that_fails_costs_nobody_the_game()
    {
        using var window = new NativeWindow(540, 960);
        // The exception must not come out of Run, which would end the test here, but be found in
        // Loop.Errors.
        window.Paged += _ => throw new InvalidOperationException("There is no such page");
        Press(SDL_Keycode.SDLK_PAGEUP);
        window.Run(0.5);
        Assert.Contains(Loop.Errors, error => error.Message == "There is no such page");
        Loop.Errors.Clear();
    }

    static void Press(SDL_Keycode key, SDL_Keymod with = 0) =>
        Push(new() { key = { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = key, mod = with } });

    static void Write(SDL_EventType type, string text)
    {
        // SDL doesn't copy it, and it is read in the next frame.
        var letters = (byte*)Marshal.StringToCoTaskMemUTF8(text);
        var what = new SDL_Event { text = { type = type, text = letters } };
        // SDL_Event is a union, so each kind of event is filled through its own member.
        if (type == SDL_EventType.SDL_EVENT_TEXT_EDITING) what = new() { edit = { type = type, text = letters } };
        Push(what);
    }

    /// <summary>
    /// SDL copies the event into its queue, so the address of a parameter is enough.
    /// </summary>
    static void Push(SDL_Event what) => SDL_PushEvent(&what);

    /// On a busy machine the window gets its new size, and the screen its picture, a little later.
    void AssertShows(NativeWindow window)
    {
        // Begins above the limit, so that at least one attempt is made.
        var difference = 1.0;
        for (var attempt = 0; attempt < 50 && difference > 0.01; attempt++)
        {
            window.Run(0.05);
            using var drawn = Screen.Render();
            // No game time passes between Render and Draw, so both show the same moment, even
            // while something moves.
            window.Draw();
            Thread.Sleep(50);
            int x, y;
            SDL_GetWindowPosition(Handle, &x, &y);
            // The game needn't begin at the corner of the window: the place of the window on the
            // screen and that of the game within it are added.
            var place = Screen.ToPixels(SKRect.Create(Screen.Width, Screen.Height));
            difference = screen.Difference(drawn, x + (int)place.Left, y + (int)place.Top);
        }
        Assert.InRange(difference, 0, 0.01);
    }
}
