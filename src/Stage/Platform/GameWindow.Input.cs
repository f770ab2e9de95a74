using SDL;
using static SDL.SDL3;

namespace Foothold.Stage;

/// <summary>Translates the system's events into the world's input.</summary>
public sealed unsafe partial class GameWindow
{
    /// <summary>No hand presses a button again so soon after releasing it, in nanoseconds.</summary>
    const ulong ShortestPause = 30_000_000;

    readonly List<SDL_FingerID> fingers = [];
    ulong released;

    /// <summary>
    /// Whether SDL still takes the mouse's button for pressed, because it was released over another window that had come to the front. Of
    /// the next click, only the release is reported.
    /// </summary>
    bool isReleaseMissed;

    /// <summary>Whether another window has the focus.</summary>
    bool isBehind;
    bool typing;
    bool wantedText;
    bool minimised;

    void HandleEvents(World world)
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
            if (e.Type == SDL_EventType.SDL_EVENT_QUIT)
            {
                world.Close();
                // If the game has a question first, nobody would see it in a minimised window
                if (minimised && !world.IsOver)
                    Raise();
            }
            else if (e.Type == SDL_EventType.SDL_EVENT_KEY_DOWN && IsScreenKey(e.key))
                SwitchScreen(e.key, world.Settings);
            else
                HandleEvent(e, world.Input);
    }

    void HandleEvent(in SDL_Event e, Input input)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                if (isBehind)
                    CheckRelease();
                input.Hover = Place(e.motion.x, e.motion.y);
                input.Touch(Input.Mouse, TouchPhase.Moved, input.Hover.Value);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_X1:
                input.Press(Key.Escape);
                break;
            // Some window managers pass on the tap of a touchpad twice
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.timestamp < released + ShortestPause:
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN
            or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                if (!e.button.down)
                    released = e.button.timestamp;
                if (isReleaseMissed && !e.button.down)
                    input.Touch(Input.Mouse, TouchPhase.Began, Place(e.button.x, e.button.y));
                isReleaseMissed = false;
                input.Touch(Input.Mouse, e.button.down ? TouchPhase.Began : TouchPhase.Ended, Place(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.TurnWheel(new(e.wheel.x, e.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN
            or SDL_EventType.SDL_EVENT_FINGER_MOTION
            or SDL_EventType.SDL_EVENT_FINGER_UP
            or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                HandleFinger(e, input);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                HandleKey(e.key, input);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                // Only keys without Control are held, whatever else is down by now
                input.Release(Keys.Of(e.key, Modifiers.None));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                input.Composition = e.edit.GetText() ?? "";
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Composition = "";
                input.Type(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                // While its button is down, the mouse only leaves if the system has missed the button's release
                if (input.Hover is { } last)
                    input.Touch(Input.Mouse, TouchPhase.Cancelled, last);
                input.Hover = null;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                isBehind = false;
                CheckRelease();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                isBehind = true;
                input.ReleaseAll();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                minimised = true;
                input.ReleaseAll();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                minimised = false;
                break;
        }
    }

    void CheckRelease() =>
        isReleaseMissed |=
            (SDL_GetMouseState(null, null) & ~SDL_GetGlobalMouseState(null, null) & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0;

    void HandleFinger(in SDL_Event e, Input input)
    {
        var phase = e.Type switch
        {
            SDL_EventType.SDL_EVENT_FINGER_DOWN => TouchPhase.Began,
            SDL_EventType.SDL_EVENT_FINGER_MOTION => TouchPhase.Moved,
            SDL_EventType.SDL_EVENT_FINGER_UP => TouchPhase.Ended,
            _ => TouchPhase.Cancelled,
        };
        // The system's finger numbers are arbitrary; ours are small and come after the mouse
        var at = fingers.IndexOf(e.tfinger.fingerID);
        if (at < 0 && phase != TouchPhase.Began)
            return;
        if (at < 0)
        {
            at = fingers.IndexOf(default);
            if (at < 0)
            {
                at = fingers.Count;
                fingers.Add(default);
            }
            fingers[at] = e.tfinger.fingerID;
        }
        input.Touch(Input.Mouse + 1 + at, phase, new(e.tfinger.x * screen.Width, (1 - e.tfinger.y) * screen.Height));
        if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
            fingers[at] = default;
    }

    void HandleKey(in SDL_KeyboardEvent press, Input input)
    {
        // While characters are being composed, the keys belong to the input method, even if it lets them through
        var with = Keys.With(press.mod);
        var key = Keys.Of(press, with);
        if (key != Key.None && input.Composition.Length == 0)
            input.Press(key, with, press.repeat);
    }

    /// <summary>Whether this is F11 or Alt+Enter, which switch between full screen and a window.</summary>
    static bool IsScreenKey(in SDL_KeyboardEvent press) =>
        press.key == SDL_Keycode.SDLK_F11 || press.key == SDL_Keycode.SDLK_RETURN && Keys.With(press.mod) == Modifiers.Alt;

    void SwitchScreen(in SDL_KeyboardEvent press, Settings settings)
    {
        if (press.repeat)
            return;
        var fills = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0;
        SDL_SetWindowFullscreen(window, fills);
        settings.SetInt(FullScreen, fills ? 1 : 0);
    }

    /// <summary>
    /// Turns on text input while a text field wants it. The system's list of candidates opens next to the field.
    /// </summary>
    void HoldTextInput(Input input)
    {
        if (input.TextPlace is { } place)
        {
            var density = SDL_GetWindowPixelDensity(window);
            var area = new SDL_Rect
            {
                x = (int)(place.X / density),
                y = (int)((screen.Height - place.Top) / density),
                w = (int)(place.Width / density),
                h = (int)(place.Height / density),
            };
            SDL_SetTextInputArea(window, &area, 0);
        }
        // A field that gives up the keyboard often gets it back in the next frame, and nothing typed in between may be lost
        var isWanted = input.TextPlace.HasValue;
        var wasWanted = wantedText;
        wantedText = isWanted;
        if (typing == (isWanted || wasWanted))
            return;
        typing = !typing;
        if (typing)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
        input.Composition = "";
    }

    Vector2 Place(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window);
        return new(x * density, screen.Height - y * density);
    }
}
