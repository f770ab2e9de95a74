using static SDL.SDL3;

namespace Foothold.Stage;

public sealed unsafe partial class Window
{
    /// <summary>How long a minimised window sleeps before it looks for the player.</summary>
    const int Doze = 250;

    /// <summary>Plays until the world is over. Frames come at the world's own rate, and none while it is paused.</summary>
    public void Run(World world)
    {
        Action<SKCanvas> paint = world.Draw;
        var pace = NewPace();
        StayAwake(true);
        clock.HasSlept();
        while (!world.IsOver)
        {
            Listen(world);
            if (clock.HasSlept() && !world.IsPaused)
            {
                clock.AsBeforeSleep(() => world.Pause(true));
                world.Pause(false);
                pace = NewPace();
            }
            if (minimised != world.IsPaused)
            {
                world.Pause(minimised);
                StayAwake(!minimised);
                pace = NewPace();
            }
            if (world.IsPaused)
            {
                SDL_WaitEventTimeout(null, Doze);
                continue;
            }
            var seconds = pace.Next(world.FramesPerSecond);
            FitScreen();
            world.ScreenSize = new(screen.Width, screen.Height);
            world.Advance(seconds);
            HoldTextInput(world.Input);
            screen.Draw(paint);
        }
    }

    static Pace NewPace() => new(time => SDL_DelayNS((ulong)time.TotalNanoseconds));

    static void StayAwake(bool awake) => _ = awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}
