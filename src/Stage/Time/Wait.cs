namespace Foothold.Stage;

/// <summary>How long a routine wants to wait until its next step.</summary>
public readonly struct Wait
{
    enum Kind
    {
        Frame,
        EndOfFrame,
        Seconds,
        RealSeconds,
        Until,
        Other,
    }

    readonly Kind kind;
    readonly double seconds;
    readonly object? other;

    Wait(Kind kind, double seconds = 0, object? other = null)
    {
        this.kind = kind;
        this.seconds = seconds;
        this.other = other;
    }

    public static Wait Frame => default;

    /// <summary>
    /// Waits for the end of this frame, before the picture is drawn; for components on fixed steps, for the end of the step.
    /// </summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    /// <summary>Waits for some game time. This never ends while the clock's scale is 0.</summary>
    public static Wait Seconds(double seconds) => new(Kind.Seconds, seconds);

    public static Wait RealSeconds(double seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>Waits until the condition is true. It is checked once per frame, starting with the next one.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Until, other: condition);

    public static Wait For(IWaitable other) => new(Kind.Other, other: other);

    public static implicit operator Wait(Routine routine) => For(routine);

    public static implicit operator Wait(SceneLoad load) => For(load);

    internal Routine? Routine => other as Routine;

    internal bool AtEndOfFrame => kind == Kind.EndOfFrame;

    /// <summary>Converts a duration to the time at which it ends.</summary>
    /// <param name="now">The game time as seen by the routine.</param>
    internal Wait From(Clock clock, double now) =>
        kind switch
        {
            Kind.Seconds => new(kind, now + seconds),
            Kind.RealSeconds => new(kind, clock.RealTime + seconds),
            _ => this,
        };

    internal bool IsOver(Clock clock, double now) =>
        kind switch
        {
            Kind.Seconds => now >= seconds,
            Kind.RealSeconds => clock.RealTime >= seconds,
            Kind.Until => ((Func<bool>)other!)(),
            Kind.Other => ((IWaitable)other!).IsDone,
            _ => true,
        };
}
