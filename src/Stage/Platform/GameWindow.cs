using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace Foothold.Stage;

/// <summary>The game's window: opens it, runs a world in it and passes the player's input on.</summary>
public sealed unsafe partial class GameWindow : IDisposable
{
    /// <summary>Below this width, the smallest letters are unreadable.</summary>
    const int MinWidth = 960;
    const int MinHeight = 540;
    const int UsualWidth = 1280;
    const int UsualHeight = 720;
    const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;

    readonly SDL_Window* window;
    readonly WindowScreen screen;
    volatile bool isRaised;
    readonly SleepAwareClock clock = new(TimeProvider.System);

    /// <summary>Opens a window. Without a size it uses the default, scaled up on high-DPI displays.</summary>
    public GameWindow(string title, (int Width, int Height)? size = null)
    {
        // Ctrl+C should end the program, not only its window
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // Otherwise touches would arrive a second time, as mouse events
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        // A click on a button presses it even if another window was in front
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // Text fields show characters while they are being composed; otherwise the system would cover the field with a window
        // of its own
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        // The number pad has the same digits and arrows as the rest of the keyboard, depending on Num Lock. The other options are the
        // default
        SDL_SetHint(SDL_HINT_KEYCODE_OPTIONS, "hide_numpad,french_numbers,latin_letters"u8);
        // Use the window's own surface, not one that goes through GL again
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        // Without a place for its socket, the newer window system can't run; a search for it would end with a line on stderr
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is null or "")
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "x11"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        SDL_SetAppMetadata(title, null, title.ToLowerInvariant());
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoWindowException(SDL_GetError());
        var (width, height) = size ?? UsualSize();
        screen = (WindowScreen?)OpenWithCard(title, width, height) ?? OpenPainted(title, width, height);
        window = screen.Window;
        SDL_SetWindowMinimumSize(window, MinWidth, MinHeight);
        FitScreen();
        Device = new Desktop(screen is GraphicsCardScreen card ? card.Name : "memory");
    }

    public Device Device { get; }
    public Screen Screen => screen;

    /// <summary>A clock for a new world. It knows when the machine has been asleep.</summary>
    public Clock NewClock() => new(clock);

    /// <summary>Opens a window that the graphics card draws; null without GL.</summary>
    static GraphicsCardScreen? OpenWithCard(string title, int width, int height)
    {
        GraphicsCardScreen.Prepare();
        var window = SDL_CreateWindow(title, width, height, Flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null)
            return null;
        var card = GraphicsCardScreen.Open(window);
        if (card is null)
            SDL_DestroyWindow(window);
        return card;
    }

    static PaintedScreen OpenPainted(string title, int width, int height)
    {
        Log.Info("No graphics card here: the picture is painted in memory.");
        var window = SDL_CreateWindow(title, width, height, Flags);
        return window is null ? throw new NoWindowException(SDL_GetError()) : new(window);
    }

    static (int, int) UsualSize()
    {
        var display = SDL_GetPrimaryDisplay();
        var scale = MathF.Max(1, SDL_GetDisplayContentScale(display));
        SDL_Rect room;
        if (SDL_GetDisplayUsableBounds(display, &room))
            scale = MathF.Min(scale, MathF.Min(room.w / (float)UsualWidth, room.h / (float)UsualHeight));
        return ((int)(UsualWidth * scale), (int)(UsualHeight * scale));
    }

    public void SetIcon(SKImage icon)
    {
        using var pixels = new SKBitmap(new SKImageInfo(icon.Width, icon.Height, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        icon.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        var surface = SDL_CreateSurfaceFrom(
            icon.Width,
            icon.Height,
            SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888,
            pixels.GetPixels(),
            pixels.RowBytes
        );
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Brings the window to the front. Any thread may call this.</summary>
    public void Raise() => isRaised = true;

    /// <summary>Shows why the game can't run, in a window of the system.</summary>
    public static void ShowMessage(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, Line().Replace(text, "$1\n").TrimEnd(), null);

    /// <summary>The words that fit on a line of a message. Not every system breaks long lines: they would be wider than the screen.</summary>
    [GeneratedRegex("(.{1,64})( |$)")]
    private static partial Regex Line();

    void FitScreen()
    {
        int width;
        int height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        if (width > 0 && height > 0)
            screen.Fit(width, height);
    }

    public void Dispose()
    {
        screen.Dispose();
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
