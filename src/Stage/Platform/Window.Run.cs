using static SDL.SDL3;

namespace Foothold.Stage;

/// <summary>Plays a world in the window, and lets it rest while the player is away.</summary>
public sealed unsafe partial class Window
{
    /// <summary>How long a minimised window sleeps before it looks for the player.</summary>
    const int Doze = 250;

    /// <summary>The setting that remembers how the player left the window.</summary>
    const string FullScreen = "fullScreen";

    /// <summary>Plays until the world is over. Frames come at the world's own rate, and none while it is paused.</summary>
    public void Run(World world)
    {
        var pace = NewPace();
        if (world.Settings.GetInt(FullScreen) == 1)
            SDL_SetWindowFullscreen(window, true);
        StayAwake(true);
        clock.HasSlept();
        while (!world.IsOver)
        {
            // First the rest, then the events: hands are heard in the frame that follows them
            var seconds = 0.0;
            if (world.IsPaused)
                SDL_WaitEventTimeout(null, Doze);
            else
                seconds = pace.Next(world.FramesPerSecond);
            Listen(world);
            if (isCalled)
                Come();
            if (FollowPlayer(world))
                pace = NewPace();
            else if (!world.IsPaused)
                Show(world, seconds);
        }
    }

    void Come()
    {
        isCalled = false;
        if (minimised)
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    void Show(World world, double seconds)
    {
        FitScreen();
        world.ScreenSize = new(screen.Width, screen.Height);
        world.Advance(seconds);
        HoldTextInput(world.Input);
        screen.Draw(world);
    }

    /// <summary>Pauses the world while the player is away. Says whether that has changed.</summary>
    bool FollowPlayer(World world)
    {
        var slept = clock.HasSlept() && !world.IsPaused;
        if (slept)
        {
            clock.AsBeforeSleep(() => world.Pause(true));
            world.Pause(false);
        }
        if (minimised == world.IsPaused)
            return slept;
        world.Pause(minimised);
        StayAwake(!minimised);
        return true;
    }

    static Pace NewPace() => new(time => SDL_DelayNS((ulong)time.TotalNanoseconds), TimeProvider.System);

    static void StayAwake(bool awake) => _ = awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}
