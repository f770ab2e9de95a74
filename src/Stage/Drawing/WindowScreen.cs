using SDL;
using static SDL.SDL3;

namespace Foothold.Stage;

public sealed unsafe class WindowScreen : Screen
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext card;
    GRBackendRenderTarget? target;
    SKSurface? surface;
    int width, height;

    public WindowScreen(string title, int width, int height)
    {
        Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        window = SDL_CreateWindow(title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE);
        Check(window != null);
        context = SDL_GL_CreateContext(window);
        Check(context != null);
        SDL_GL_SetSwapInterval(0);
        // Under X11 the loader hands out stubs for the egl* names, and Skia crashes when it calls one
        using var names = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        card = GRContext.CreateGl(names);
        Fit();
    }

    public override int Width => width;
    public override int Height => height;

    /// <summary>False once the player has closed the window.</summary>
    public bool Listen()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            if (e.Type == SDL_EventType.SDL_EVENT_QUIT) return false;
            if (e.Type == SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED) Fit();
        }
        return true;
    }

    public override void Draw(Action<SKCanvas> paint)
    {
        paint(surface!.Canvas);
        // Waits for the picture: a loop that runs ahead of a software GL fills the memory with frames
        card.Flush(submit: true, synchronous: true);
        SDL_GL_SwapWindow(window);
    }

    public override SKImage Keep(SKImage picture)
    {
        using (picture) return picture.ToTextureImage(card);
    }

    public override SKSurface? Sheet(int width, int height) => SKSurface.Create(card, false, new SKImageInfo(width, height));

    public override SKImage Picture()
    {
        using var seen = surface!.Snapshot();
        return seen.ToRasterImage(ensurePixelData: true);
    }

    public override void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        card.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    void Fit()
    {
        int wide, high;
        SDL_GetWindowSizeInPixels(window, &wide, &high);
        (width, height) = (wide, high);
        surface?.Dispose();
        target?.Dispose();
        target = new(width, height, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
        surface = SKSurface.Create(card, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    static void Check(bool done)
    {
        if (!done) throw new InvalidOperationException(SDL_GetError());
    }
}
