namespace Foothold.Stage;

/// <summary>The game's one clock. Frames move it; the time of day comes from the same source, so a test can move both.</summary>
public sealed class Clock(TimeProvider source)
{
    /// <summary>Seconds of game time in one physics step.</summary>
    public const double Step = 0.02;

    /// <summary>After a hang the game goes on from where it was, instead of making up for all of it at once.</summary>
    const double LongestFrame = 1 / 3.0;

    /// <summary>Where real time and the time of day come from.</summary>
    public TimeProvider Source => source;

    readonly long began = source.GetTimestamp();
    double owed;

    /// <summary>0 stops game time, physics steps and value animations; frames go on.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Game time in seconds.</summary>
    public double Time { get; private set; }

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
        Time += passed;
        owed += passed;
    }

    /// <summary>True while another physics step is due. One that stops the clock is the last.</summary>
    internal bool TakeStep()
    {
        // 0.02 added up fifty times is a little less than 1: what is short by that little counts as whole
        if (owed < Step - 1e-9 || Scale <= 0) return false;
        owed -= Step;
        return true;
    }
}
