using Foothold.Stage;
using SDL;
using Xunit;
using static SDL.SDL3;

namespace Foothold.Tests;

/// <summary>
/// A real window on a virtual display. A component plays the part of the player: it sends system events and records what the game
/// receives.
/// </summary>
public sealed unsafe class WindowTests : IDisposable
{
    readonly GameWindow window;
    readonly World world;

    public WindowTests()
    {
        // Some players have chosen another one for all programs
        SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "dummy"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        window = new("Test", (960, 540));
        world = new(window.NewClock()) { Device = window.Device };
    }

    public void Dispose()
    {
        world.Dispose();
        window.Dispose();
    }

    [Fact]
    public void System_input_reaches_the_game()
    {
        var notes = Play(
            () => PushButton(1, isDown: true),
            () => PushButton(1, isDown: false),
            () => PushButton(4, isDown: true),
            () => Push(SDL_EventType.SDL_EVENT_MOUSE_WHEEL, (ref SDL_Event e) => e.wheel.y = -2),
            () => PushFinger(SDL_EventType.SDL_EVENT_FINGER_DOWN),
            () => PushFinger(SDL_EventType.SDL_EVENT_FINGER_CANCELED),
            () => PushKey(SDL_Keycode.SDLK_V, SDL_Keymod.SDL_KMOD_LCTRL)
        );
        Assert.Equal("1 Began 100,500; 1 Ended 100,500; Escape None; wheel 0 -2; 2 Began 480,405; 2 Cancelled 480,405; V Control", notes);
    }

    /// <summary>Otherwise the map would stick to the mouse when it comes back.</summary>
    [Fact]
    public void A_drag_ends_if_the_mouse_leaves_and_its_button_is_never_released() =>
        Assert.Equal(
            "1 Began 100,500; 1 Cancelled 200,500",
            Play(
                () => PushButton(1, isDown: true),
                () =>
                {
                    PushMotion(200);
                    Push(SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE);
                },
                () => PushMotion(300)
            )
        );

    /// <summary>A French keyboard has Z, Q, S and D where others have W, A, S and D.</summary>
    [Fact]
    public void Letters_that_move_the_map_count_by_their_place_and_others_by_their_name() =>
        Assert.Equal(
            "W None; A None; A Control; Z Control; Z None; C None",
            Play(
                () => PushKey(SDL_Keycode.SDLK_Z, place: SDL_Scancode.SDL_SCANCODE_W),
                () => PushKey(SDL_Keycode.SDLK_Q, place: SDL_Scancode.SDL_SCANCODE_A),
                () => PushKey(SDL_Keycode.SDLK_W, place: SDL_Scancode.SDL_SCANCODE_Z),
                () => PushKey(SDL_Keycode.SDLK_A, SDL_Keymod.SDL_KMOD_LCTRL, SDL_Scancode.SDL_SCANCODE_Q),
                () => PushKey(SDL_Keycode.SDLK_A, place: SDL_Scancode.SDL_SCANCODE_Q),
                () => PushKey(SDL_Keycode.SDLK_Z, SDL_Keymod.SDL_KMOD_LCTRL, SDL_Scancode.SDL_SCANCODE_W),
                // Where a German keyboard has it
                () => PushKey(SDL_Keycode.SDLK_Z, place: SDL_Scancode.SDL_SCANCODE_Y),
                () => PushKey(SDL_Keycode.SDLK_C, place: SDL_Scancode.SDL_SCANCODE_C)
            )
        );

    /// <summary>While a character is being composed, the keys for it don't reach the game.</summary>
    [Fact]
    public void Composed_characters_arrive_when_they_are_complete()
    {
        fixed (
            byte* part = "하\0"u8,
                whole = "한\0"u8
        )
        {
            var begun = (nint)part;
            var done = (nint)whole;
            world.Input.TextPlace = new(100, 100, 300, 40);
            Assert.Equal(
                "composes 하; types 한; Enter None",
                Play(
                    () => { },
                    () => Push(SDL_EventType.SDL_EVENT_TEXT_EDITING, (ref SDL_Event e) => e.edit.text = (byte*)begun),
                    () => PushKey(SDL_Keycode.SDLK_RETURN),
                    () => Push(SDL_EventType.SDL_EVENT_TEXT_INPUT, (ref SDL_Event e) => e.text.text = (byte*)done),
                    () => PushKey(SDL_Keycode.SDLK_RETURN)
                )
            );
        }
    }

    [Fact]
    public void A_minimised_window_pauses_the_game_and_a_lost_focus_does_not() =>
        Assert.Equal(
            "paused; resumed",
            Play(() => Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST), () => Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED))
        );

    /// <summary>A battle, for example, continues while the window is minimised.</summary>
    [Fact]
    public void A_game_that_runs_in_the_background_still_has_frames()
    {
        world.RunsInBackground = () => true;
        var wasPaused = false;
        Play(() => Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED), () => { }, () => wasPaused = world.IsPaused);
        Assert.True(wasPaused);
    }

    [Fact]
    public void The_next_start_fills_the_screen_if_the_last_one_did()
    {
        static void PressF11() => PushKey(SDL_Keycode.SDLK_F11);
        Play(PressF11);
        using var window = new GameWindow("Test", (960, 540));
        using var next = new World(window.NewClock(), world.Data);
        next.Settings.SetInt("fullScreen", world.Settings.GetInt("fullScreen"));
        // Another F11 turns it into a window again
        new SceneObject("player").Add<Player>(player => player.Acts = new([() => { }, PressF11, () => { }, () => { }, next.Quit]));
        window.Run(next);
        Assert.Equal((1, 0), (world.Settings.GetInt("fullScreen"), next.Settings.GetInt("fullScreen")));
    }

    [Fact]
    public void Closing_the_window_can_be_cancelled()
    {
        var answers = new Queue<bool>([true, false]);
        world.Closing += wish => wish.Cancel = answers.Dequeue();
        Play(() => Push(SDL_EventType.SDL_EVENT_QUIT), () => { }, () => Push(SDL_EventType.SDL_EVENT_QUIT));
        Assert.Empty(answers);
    }

    /// <summary>A minimised game has no frames of its own, but has to finish its work when the system shuts down.</summary>
    [Fact]
    public void A_minimised_game_notices_that_the_system_shuts_down()
    {
        var wasPaused = false;
        world.Closing += _ => wasPaused = world.IsPaused;
        Play(() =>
        {
            Push(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
            world.ShutDown();
        });
        Assert.True(wasPaused);
    }

    /// <summary>Carries out one action per frame, and returns what the game has received.</summary>
    string Play(params Action[] acts)
    {
        var player = new SceneObject("player").Add<Player>(player => player.Acts = new([.. acts, () => { }, () => { }, world.Quit]));
        window.Run(world);
        return string.Join("; ", player.Notes);
    }

    delegate void Fill(ref SDL_Event e);

    static void Push(SDL_EventType type, Fill? fill = null)
    {
        var e = new SDL_Event { type = (uint)type };
        fill?.Invoke(ref e);
        SDL_PushEvent(&e);
    }

    /// <summary>Sends the event of a mouse button, always at the same place.</summary>
    static void PushButton(byte button, bool isDown) =>
        Push(
            isDown ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP,
            (ref SDL_Event e) =>
            {
                e.button.button = button;
                e.button.down = isDown;
                e.button.x = 100;
                e.button.y = 40;
            }
        );

    static void PushMotion(float x) =>
        Push(
            SDL_EventType.SDL_EVENT_MOUSE_MOTION,
            (ref SDL_Event e) =>
            {
                e.motion.x = x;
                e.motion.y = 40;
            }
        );

    static void PushFinger(SDL_EventType type) =>
        Push(
            type,
            (ref SDL_Event e) =>
            {
                e.tfinger.fingerID = (SDL_FingerID)77;
                e.tfinger.x = 0.5f;
                e.tfinger.y = 0.25f;
            }
        );

    static void PushKey(SDL_Keycode key, SDL_Keymod with = SDL_Keymod.SDL_KMOD_NONE, SDL_Scancode place = default) =>
        Push(
            SDL_EventType.SDL_EVENT_KEY_DOWN,
            (ref SDL_Event e) =>
            {
                e.key.key = key;
                e.key.mod = with;
                e.key.scancode = place;
            }
        );

    sealed class Player : Component
    {
        public Queue<Action> Acts = [];
        public List<string> Notes { get; } = [];
        string composed = "";

        /// <summary>Restores the window after a moment, if there are no frames in which an action could do it.</summary>
        protected override void OnPaused()
        {
            Notes.Add("paused");
            if (World.IsAsleep)
                Task.Delay(300).ContinueWith(_ => Push(SDL_EventType.SDL_EVENT_WINDOW_RESTORED), TaskScheduler.Default);
        }

        protected override void OnResumed() => Notes.Add("resumed");

        protected override void OnFrame()
        {
            var input = World.Input;
            foreach (var touch in input.Touches)
                if (touch.Phase != TouchPhase.Stationary)
                    Notes.Add($"{touch.Id} {touch.Phase} {touch.Position.X},{touch.Position.Y}");
            foreach (var press in input.Keys)
                Notes.Add($"{press.Key} {press.With}");
            if (input.Composition != composed && input.Composition.Length > 0)
                Notes.Add($"composes {input.Composition}");
            composed = input.Composition;
            if (input.Text.Length > 0)
                Notes.Add($"types {input.Text}");
            if (input.Wheel != default)
                Notes.Add($"wheel {input.Wheel.X} {input.Wheel.Y}");
            Acts.Dequeue()();
        }
    }
}
