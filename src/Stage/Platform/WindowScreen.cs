using SDL;

namespace Foothold.Stage;

/// <summary>The picture in a window. It adapts to the window's size.</summary>
abstract unsafe class WindowScreen(SDL_Window* window) : Screen
{
    int width;
    int height;

    public SDL_Window* Window => window;
    public override int Width => width;
    public override int Height => height;

    /// <summary>Adapts the picture to the window's size in pixels. Called before each frame.</summary>
    public void Fit(int wide, int high)
    {
        if ((wide, high) == (width, height))
            return;
        (width, height) = (wide, high);
        Resize();
    }

    protected abstract void Resize();
}
