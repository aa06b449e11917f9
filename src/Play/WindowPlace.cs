using System.Text.Json;
using SDL;
using static SDL.SDL3;

namespace Hemline;

/// Where the player has left the window, and how large. There it opens again.
sealed unsafe record WindowPlace(int X, int Y, int Width, int Height, bool IsMaximized)
{
    /// The system's own bar above the window, on a screen that enlarges nothing.
    const int TitleBar = 40;

    static string File => Path.Combine(Device.Folder, "window.json");

    /// Null the first time, or if her screen has no room for it any more.
    public static WindowPlace? Last
    {
        get
        {
            try
            {
                return System.IO.File.Exists(File) && JsonSerializer.Deserialize<WindowPlace>(System.IO.File.ReadAllText(File)) is { IsWithinRoom: true } last ? last : null;
            }
            catch (Exception error) when (error is JsonException || Files.IsOfTheDisk(error))
            {
                Log.Warn($"{File} can't be read, so the window opens as at first: {error.Message}");
                return null;
            }
        }
    }

    /// As high as the screen allows, and never wider than it.
    public static (int Width, int Height) First
    {
        get
        {
            var screen = SDL_GetPrimaryDisplay();
            SDL_Rect room;
            if (!SDL_GetDisplayUsableBounds(screen, &room)) return (540, 960);
            var scale = Math.Min(room.w / Screen.Width, (room.h - TitleBar * SDL_GetDisplayContentScale(screen)) / Screen.Height);
            return ((int)(Screen.Width * scale), (int)(Screen.Height * scale));
        }
    }

    /// What its screen, or the nearest one that is left, has for windows.
    SDL_Rect Room
    {
        get
        {
            SDL_Rect own = new() { x = X, y = Y, w = Width, h = Height }, room = default;
            SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&own), &room);
            return room;
        }
    }

    bool IsWithinRoom => Width <= Room.w && Height <= Room.h;

    public static WindowPlace Of(SDL_Window* window)
    {
        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        return new(x, y, width, height, IsMaximized: false);
    }

    /// All of the game is on the screen then, and the bar above it.
    public void Take(SDL_Window* window)
    {
        int top;
        SDL_GetWindowBordersSize(window, &top, null, null, null);
        var room = Room;
        var (x, y) = (Math.Max(room.x, Math.Min(X, room.x + room.w - Width)), Math.Max(room.y + top, Math.Min(Y, room.y + room.h - Height)));
        // A desktop that is still placing it isn't disturbed.
        if (Of(window) is var now && (now.X, now.Y) != (x, y)) SDL_SetWindowPosition(window, x, y);
    }

    /// A window that fills the screen keeps the size that it had before.
    public void Keep(SDL_Window* window)
    {
        const SDL_WindowFlags Filling = SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED;
        var flags = SDL_GetWindowFlags(window);
        var now = (flags & Filling) == 0 ? Of(window) : this with { IsMaximized = (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0 };
        Device.Keep(File, JsonSerializer.SerializeToUtf8Bytes(now));
    }
}
