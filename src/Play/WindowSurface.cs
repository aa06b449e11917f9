using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Hemline;

/// Where the picture of a native window is drawn.
abstract class WindowSurface : IDisposable
{
    /// The graphics card has forgotten everything: a new surface is needed.
    public virtual bool IsLost => false;

    /// What the graphics card holds for the game.
    public virtual long BytesOnCard => 0;

    /// How many kinds of drawing it has learned. Each takes as long as a frame may.
    public virtual int ProgramsOnCard => 0;

    /// As large as the window is now.
    public abstract SKSurface Begin();

    public abstract void Show();

    public abstract void Dispose();
}

/// Drawn by the graphics card.
sealed unsafe class OpenGlSurface : WindowSurface
{
    const uint Rgba8 = 0x8058;
    const int StencilBits = 8;

    /// Pictures may take so many times the window on the card, and at least so much. Where the processor plays the card, that is the game's own memory.
    const int MostWindows = 18;
    const long LeastRoom = 96 << 20;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext graphics;
    readonly delegate* unmanaged<uint> resetStatus;
    GRBackendRenderTarget? target;
    SKSurface? surface;
    (int Width, int Height) size;

    OpenGlSurface(SDL_Window* window, SDL_GLContextState* context, GRContext graphics)
    {
        this.window = window;
        this.context = context;
        this.graphics = graphics;
        resetStatus = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetGraphicsResetStatus");
        SDL_GL_SetSwapInterval(1);
    }

    /// What a window must be told before it is made.
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, StencilBits);
        // macOS has nothing between the oldest version and this one.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 2);
    }

    /// Null where there is no OpenGL.
    public static OpenGlSurface? Make(SDL_Window* window)
    {
        var context = SDL_GL_CreateContext(window);
        if (context == null) return null;

        // Skia would take the answer for an EGL function as a sign that there is EGL, and crash.
        using var functions = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (functions != null && GRContext.CreateGl(functions) is { } graphics) return new(window, context, graphics);
        SDL_GL_DestroyContext(context);
        return null;
    }

    public override bool IsLost => SDL_GL_GetCurrentContext() != context || resetStatus != null && resetStatus() != 0;

    public override long BytesOnCard
    {
        get
        {
            graphics.GetResourceCacheUsage(out _, out var bytes);
            return bytes;
        }
    }

    public override int ProgramsOnCard
    {
        get
        {
            const uint MostNames = 4096;
            var isProgram = (delegate* unmanaged<uint, byte>)SDL_GL_GetProcAddress("glIsProgram");
            var count = 0;
            for (uint name = 1; name < MostNames; name++) count += isProgram(name);
            return count;
        }
    }

    public override SKSurface Begin()
    {
        (int Width, int Height) now;
        SDL_GetWindowSizeInPixels(window, &now.Width, &now.Height);
        if (surface != null && size == now) return surface;
        size = now;
        graphics.SetResourceCacheLimit(Math.Max(LeastRoom, (long)MostWindows * size.Width * size.Height * 4));
        surface?.Dispose();
        target?.Dispose();
        target = new GRBackendRenderTarget(size.Width, size.Height, 0, StencilBits, new GRGlFramebufferInfo(0, Rgba8));
        return surface = SKSurface.Create(graphics, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public override void Show()
    {
        surface!.Canvas.Flush();
        graphics.Flush(submit: true, synchronous: false);
        SDL_GL_SwapWindow(window);
    }

    public override void Dispose()
    {
        // Nothing can be given back to a card that has forgotten it.
        if (IsLost) graphics.AbandonContext();
        surface?.Dispose();
        target?.Dispose();
        graphics.Dispose();
        if (SDL_GL_GetCurrentContext() == context) SDL_GL_DestroyContext(context);
    }
}

/// Drawn by the processor, where there is no OpenGL.
sealed unsafe class PlainSurface(SDL_Window* window) : WindowSurface
{
    SKSurface? surface;
    (nint Pixels, int Width, int Height) drawn;

    public override SKSurface Begin()
    {
        var now = SDL_GetWindowSurface(window);
        if (now == null) throw new InvalidOperationException($"The window can't be drawn: {SDL_GetError()}");
        if (surface != null && drawn == (now->pixels, now->w, now->h)) return surface;
        drawn = (now->pixels, now->w, now->h);
        surface?.Dispose();
        surface = SKSurface.Create(new SKImageInfo(now->w, now->h, SKColorType.Bgra8888, SKAlphaType.Opaque), now->pixels, now->pitch);
        return surface;
    }

    public override void Show() => SDL_UpdateWindowSurface(window);

    public override void Dispose() => surface?.Dispose();
}
