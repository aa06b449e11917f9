using System.Text.Json;
using SDL;
using static SDL.SDL3;

namespace Hemline;

/// Where the player has left the window, and how large. There it opens again.
sealed unsafe record WindowPlace(int X, int Y, int Width, int Height, bool IsMaximized)
{
    /// So much must be seen of it to be taken hold of.
    const int Handle = 120;

    /// The system's own bar above the window.
    const int TitleBar = 40;

    static string File => Path.Combine(Device.Folder, "window.json");

    /// Null the first time, or if that screen is no longer there.
    public static WindowPlace? Last
    {
        get
        {
            try
            {
                return System.IO.File.Exists(File) && JsonSerializer.Deserialize<WindowPlace>(System.IO.File.ReadAllText(File)) is { IsOnScreen: true } last ? last : null;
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
            SDL_Rect room;
            if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room)) return (540, 960);
            var scale = Math.Min(room.w / Screen.Width, (room.h - TitleBar) / Screen.Height);
            return ((int)(Screen.Width * scale), (int)(Screen.Height * scale));
        }
    }

    bool IsOnScreen
    {
        get
        {
            SDL_Rect own = new() { x = X, y = Y, w = Width, h = Height }, room;
            return SDL_GetDisplayUsableBounds(SDL_GetDisplayForRect(&own), &room)
                && X + Width >= room.x + Handle && X <= room.x + room.w - Handle && Y >= room.y - TitleBar && Y <= room.y + room.h - Handle;
        }
    }

    /// A window that fills the screen keeps the size that it had before.
    public static void Keep(SDL_Window* window, WindowPlace? before)
    {
        var flags = SDL_GetWindowFlags(window);
        var isMaximized = (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0;
        WindowPlace now;
        if (before != null && (isMaximized || (flags & (SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) != 0))
            now = before with { IsMaximized = isMaximized };
        else
        {
            int x, y, width, height;
            SDL_GetWindowPosition(window, &x, &y);
            SDL_GetWindowSize(window, &width, &height);
            now = new(x, y, width, height, isMaximized);
        }
        Device.Keep(File, JsonSerializer.SerializeToUtf8Bytes(now));
    }
}
