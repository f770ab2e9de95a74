namespace Foothold.Client;

/// <summary>
/// Keeps a waiting sign invisible for a moment: most answers come sooner, and it would only flash. If one wait follows another, a
/// visible sign stays.
/// </summary>
public sealed class LateSign : Component
{
    const double PatienceSeconds = .3;
    const double FadeSeconds = .2;

    /// <summary>The longest pause between two waits that are one to the player.</summary>
    const double PauseSeconds = .1;

    Layer look = null!;
    double lastSeen = double.NegativeInfinity;

    protected override void OnCreated() => look = Object.GetOrAdd<Layer>();

    protected override void OnEnabled()
    {
        if (Clock.RealTime - lastSeen > PauseSeconds)
            World.Tweens.Alpha(look).From(0, FadeSeconds).After(PatienceSeconds).InRealTime();
    }

    protected override void OnDisabled()
    {
        if (look.Alpha > 0)
            lastSeen = Clock.RealTime;
    }
}
