using SDL;
using static SDL.SDL3;

namespace Foothold.Stage;

/// <summary>A window's picture for machines without GL: all cores paint it in memory, and it is copied into the window.</summary>
sealed unsafe class PaintedScreen(SDL_Window* window) : WindowScreen(window)
{
    MemoryScreen? memory;

    public override void Draw(Action<SKCanvas> paint)
    {
        memory!.Draw(paint);
        CopyToWindow();
    }

    public override void Draw(World world)
    {
        memory!.Draw(world);
        CopyToWindow();
    }

    void CopyToWindow()
    {
        var memory = this.memory!;
        var pixels = memory.Pixels;
        // After a change of size, the window has a new surface, but on Wayland it may still have the old one
        var to = SDL_GetWindowSurface(Window);
        if (to is not null && (to->w, to->h) != (Width, Height))
        {
            SDL_DestroyWindowSurface(Window);
            to = SDL_GetWindowSurface(Window);
        }
        var from = SDL_CreateSurfaceFrom(Width, Height, SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, pixels.GetPixels(), pixels.RowBytes);
        if (to is not null && SDL_BlitSurface(from, null, to, null))
            SDL_UpdateWindowSurface(Window);
        SDL_DestroySurface(from);
    }

    public override SKImage Picture() => memory!.Picture();

    protected override void Resize()
    {
        memory?.Dispose();
        memory = new(Width, Height);
    }

    public override void Dispose() => memory?.Dispose();
}
