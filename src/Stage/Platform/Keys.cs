using SDL;
using static SDL.SDL_Keycode;
using static SDL.SDL_Scancode;

namespace Foothold.Stage;

/// <summary>Maps the system's keys to ours.</summary>
static class Keys
{
    /// <summary>
    /// The letters that are arranged like arrows count by their place, because a French keyboard has other letters there. All others
    /// count by what is written on them, and so do commands such as Control+A.
    /// </summary>
    public static Key Of(in SDL_KeyboardEvent press, Modifiers with) =>
        (with & Modifiers.Control) != 0 ? Command(press.key)
        : Arrow(press.scancode) is not Key.None and var arrow ? arrow
        : Of(press.key);

    static Key Arrow(SDL_Scancode place) =>
        place switch
        {
            SDL_SCANCODE_W => Key.W,
            SDL_SCANCODE_A => Key.A,
            SDL_SCANCODE_S => Key.S,
            SDL_SCANCODE_D => Key.D,
            _ => Key.None,
        };

    static Key Command(SDL_Keycode key) => key == SDLK_A ? Key.A : Of(key);

    static Key Of(SDL_Keycode key) =>
        key switch
        {
            SDLK_ESCAPE or SDLK_AC_BACK => Key.Escape,
            SDLK_RETURN => Key.Enter,
            SDLK_BACKSPACE => Key.Backspace,
            SDLK_DELETE => Key.Delete,
            SDLK_TAB or SDLK_LEFT_TAB => Key.Tab,
            SDLK_SPACE => Key.Space,
            SDLK_LEFT => Key.Left,
            SDLK_RIGHT => Key.Right,
            SDLK_UP => Key.Up,
            SDLK_DOWN => Key.Down,
            SDLK_HOME => Key.Home,
            SDLK_END => Key.End,
            SDLK_PAGEUP => Key.PageUp,
            SDLK_PAGEDOWN => Key.PageDown,
            SDLK_C => Key.C,
            SDLK_V => Key.V,
            SDLK_X => Key.X,
            SDLK_Z => Key.Z,
            >= SDLK_0 and <= SDLK_9 => Key.Digit0 + (int)(key - SDLK_0),
            >= SDLK_F1 and <= SDLK_F12 => Key.F1 + (int)(key - SDLK_F1),
            _ => Key.None,
        };

    public static Modifiers With(SDL_Keymod mod)
    {
        // On macOS, Command takes the place of Control
        var command = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;
        return (Has(SDL_Keymod.SDL_KMOD_SHIFT) ? Modifiers.Shift : 0)
            | (Has(command) ? Modifiers.Control : 0)
            | (Has(SDL_Keymod.SDL_KMOD_ALT) ? Modifiers.Alt : 0);

        bool Has(SDL_Keymod key) => (mod & key) != 0;
    }
}
