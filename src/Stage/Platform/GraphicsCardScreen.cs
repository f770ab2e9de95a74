using SDL;
using static SDL.SDL3;

namespace Foothold.Stage;

/// <summary>A window's picture, drawn by the graphics card or its emulation behind GL.</summary>
sealed unsafe class GraphicsCardScreen : WindowScreen
{
    const uint Rgba8 = 0x8058;
    const uint Renderer = 0x1F01;
    static readonly string[] softwareRenderers = ["llvmpipe", "softpipe", "swrast", "software rasterizer", "GDI Generic"];
    readonly SDL_GLContextState* context;
    readonly GRContext card;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    GraphicsCardScreen(SDL_Window* window, SDL_GLContextState* context, GRContext card)
        : base(window)
    {
        this.context = context;
        this.card = card;
    }

    /// <summary>Requests the features Skia needs. They apply to the next window that is opened.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
    }

    /// <summary>Sets up GL for a window; null if it is missing or too old.</summary>
    public static GraphicsCardScreen? Open(SDL_Window* window)
    {
        var context = SDL_GL_CreateContext(window);
        if (context is null)
            return null;
        // The game controls the frame rate itself
        SDL_GL_SetSwapInterval(0);
        // Under X11 the loader returns stubs for the egl* names, and Skia crashes when it calls one
        using var names = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
        if (names is null || GRContext.CreateGl(names) is not { } card)
        {
            SDL_GL_DestroyContext(context);
            return null;
        }
        var screen = new GraphicsCardScreen(window, context, card);
        if (!screen.IsSoftware)
            return screen;
        screen.Dispose();
        return null;
    }

    /// <summary>
    /// Whether there is only a software renderer, no card. The game's own painting on all cores is faster than that.
    /// </summary>
    bool IsSoftware => Array.Exists(softwareRenderers, name => Name.Contains(name, StringComparison.OrdinalIgnoreCase));

    public string Name => new((sbyte*)((delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString"))(Renderer));

    public override void Draw(Action<SKCanvas> paint)
    {
        paint(surface!.Canvas);
        // Waits for the frame: otherwise the loop would fill the memory with frames when software GL can't keep up
        card.Flush(submit: true, synchronous: true);
        SDL_GL_SwapWindow(Window);
    }

    public override SKSurface? Sheet(int width, int height) => SKSurface.Create(card, false, new SKImageInfo(width, height));

    public override SKImage Picture()
    {
        using var seen = surface!.Snapshot();
        return seen.ToRasterImage(ensurePixelData: true);
    }

    protected override void Resize()
    {
        surface?.Dispose();
        target?.Dispose();
        target = new(Width, Height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(card, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public override void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        card.Dispose();
        SDL_GL_DestroyContext(context);
    }
}
