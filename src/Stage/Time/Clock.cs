namespace Foothold.Stage;

/// <summary>
/// The game's only clock. It advances with the frames; the time of day has the same source, so a test can control both.
/// </summary>
public sealed class Clock(TimeProvider source)
{
    /// <summary>Seconds of game time in one physics step.</summary>
    public const double Step = 0.02;

    /// <summary>After a hang, the game continues from where it was instead of catching up all at once.</summary>
    const double LongestFrame = 1 / 3.0;

    /// <summary>
    /// The difference in Time between two steps. It is a multiple of 2^-30, because sums of such numbers are exact: this way a
    /// battle doesn't depend on how long the game has been running. It is also slightly longer than the step itself; otherwise
    /// ten of them would fall short of 0.2 s.
    /// </summary>
    const double StepInterval = 21474838.0 / (1 << 30);

    /// <summary>The source of real time and of the time of day.</summary>
    public TimeProvider Source => source;

    readonly long began = source.GetTimestamp();

    /// <summary>Game time that has passed in frames but not yet in physics steps.</summary>
    double unsteppedTime;
    double frameTime;
    long steps;
    bool isStepping;

    /// <summary>The speed of game time. 0 pauses it, along with physics steps and animations; frames continue.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>
    /// Suspends physics steps while frames and game time continue: a field is being built, and nothing on it may start before
    /// it is complete.
    /// </summary>
    public bool AreStepsPaused
    {
        get;
        set
        {
            field = value;
            // The steps resume at the time of the frames: otherwise a delay counted from a step and ending with a frame would
            // be too short
            if (!value)
                steps = Math.Max(steps, (long)Math.Round((frameTime - unsteppedTime) / StepInterval));
        }
    }

    /// <summary>Game time in seconds. During a physics step it is the time of that step, however long the frame is.</summary>
    public double Time => isStepping ? StepTime : frameTime;

    /// <summary>The time of the last physics step. Orders that the player gives between two steps count from here.</summary>
    public double StepTime => steps * StepInterval;

    /// <summary>Seconds since the start, ignoring the scale.</summary>
    public double RealTime => source.GetElapsedTime(began).TotalSeconds;

    /// <summary>Game time since the last frame.</summary>
    public float FrameTime { get; private set; }

    /// <summary>Real time since the last frame.</summary>
    public float RealFrameTime { get; private set; }

    public long Frame { get; private set; }

    public DateTimeOffset UtcNow => source.GetUtcNow();
    public DateTimeOffset LocalNow => source.GetLocalNow();

    internal void BeginFrame(double seconds)
    {
        Frame++;
        RealFrameTime = (float)seconds;
        var passed = Math.Min(seconds, LongestFrame) * Math.Max(0, Scale);
        FrameTime = (float)passed;
        frameTime += passed;
        if (!AreStepsPaused)
            unsteppedTime += passed;
    }

    /// <summary>Begins the next physics step. Returns false if none is due, or if the last one has stopped the clock.</summary>
    internal bool TakeStep()
    {
        // 0.02 added up fifty times is slightly less than 1, so anything this close counts as a whole step
        isStepping = unsteppedTime >= Step - 1e-9 && Scale > 0 && !AreStepsPaused;
        if (!isStepping)
            return false;
        unsteppedTime -= Step;
        steps++;
        return true;
    }
}
