namespace Foothold.Stage;

/// <summary>The game's one clock. Frames move it; the time of day comes from the same source, so a test can move both.</summary>
public sealed class Clock(TimeProvider source)
{
    /// <summary>Seconds of game time in one physics step.</summary>
    public const double Step = 0.02;

    /// <summary>After a hang the game goes on from where it was, instead of making up for all of it at once.</summary>
    const double LongestFrame = 1 / 3.0;

    /// <summary>
    /// How far two steps are apart in Time. A multiple of 2^-30: sums of such numbers are exact, so it doesn't matter to a battle
    /// how long the game has been running. And a hair more than the step itself, or ten of them would be short of 0.2 s.
    /// </summary>
    const double Beat = 21474838.0 / (1 << 30);

    /// <summary>Where real time and the time of day come from.</summary>
    public TimeProvider Source => source;

    readonly long began = source.GetTimestamp();
    double owed;
    double frameTime;
    long steps;
    bool isStepping;

    /// <summary>0 stops game time, physics steps and value animations; frames go on.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>
    /// No physics steps come, while frames and game time go on: a field is being built, and nothing on it may begin before the
    /// whole field stands.
    /// </summary>
    public bool HoldsSteps
    {
        get;
        set
        {
            field = value;
            // The steps begin again at the moment where the frames are: a delay that is counted from a step and ends with a frame
            // would be too short
            if (!value)
                steps = Math.Max(steps, (long)Math.Round((frameTime - owed) / Beat));
        }
    }

    /// <summary>Game time in seconds. In the middle of a physics step it is the moment of that step, however long the frame is.</summary>
    public double Time => isStepping ? StepTime : frameTime;

    /// <summary>The moment of the last physics step. An order that the player gives between two steps counts from here.</summary>
    public double StepTime => steps * Beat;

    /// <summary>Seconds since the start, whatever the scale.</summary>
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
        if (!HoldsSteps)
            owed += passed;
    }

    /// <summary>True while another physics step is due. One that stops the clock is the last.</summary>
    internal bool TakeStep()
    {
        // 0.02 added up fifty times is a little less than 1: what is short by that little counts as whole
        isStepping = owed >= Step - 1e-9 && Scale > 0 && !HoldsSteps;
        if (!isStepping)
            return false;
        owed -= Step;
        steps++;
        return true;
    }
}
