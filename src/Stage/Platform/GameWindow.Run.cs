using static SDL.SDL3;

namespace Foothold.Stage;

/// <summary>Runs a world in the window, and pauses it while the window is minimised or the machine sleeps.</summary>
public sealed unsafe partial class GameWindow
{
    /// <summary>How long a minimised window sleeps between checks.</summary>
    const int MinimisedSleep = 250;

    /// <summary>The setting that remembers whether the window was in full screen.</summary>
    const string FullScreen = "fullScreen";

    /// <summary>Runs until the world is over, at the world's own frame rate.</summary>
    public void Run(World world)
    {
        var pace = NewPacer();
        if (world.Settings.GetInt(FullScreen) == 1)
            SDL_SetWindowFullscreen(window, true);
        StayAwake(true);
        clock.HasSlept();
        while (!world.IsOver)
        {
            // Sleep first, then read the events, so that input reaches the very next frame
            var seconds = 0.0;
            var isAsleep = world.IsAsleep;
            if (isAsleep)
                SDL_WaitEventTimeout(null, MinimisedSleep);
            else
                seconds = pace.Next(world.FramesPerSecond);
            HandleEvents(world);
            if (isRaised)
                ComeToFront();
            if (FollowPlayer(world))
                pace = NewPacer();
            else if (!isAsleep)
                Show(world, seconds);
        }
    }

    void ComeToFront()
    {
        isRaised = false;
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
        if (!minimised)
            screen.Draw(world);
    }

    /// <summary>Pauses the world while the player is away. Returns whether that has changed.</summary>
    bool FollowPlayer(World world)
    {
        var slept = clock.HasSlept() && !world.IsPaused;
        if (slept)
        {
            clock.RunAsBeforeSleep(() => world.Pause(true));
            world.Pause(false);
        }
        if (minimised == world.IsPaused)
            return slept;
        world.Pause(minimised);
        StayAwake(!minimised);
        return true;
    }

    static FramePacer NewPacer() => new(time => SDL_DelayNS((ulong)time.TotalNanoseconds), TimeProvider.System);

    static void StayAwake(bool awake) => _ = awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}
