namespace Foothold.Client;

/// <summary>
/// How fast time runs in a battle of the tutorial: it almost stops while the adjutant explains something, and speeds up when
/// there is only a march to watch.
/// </summary>
public sealed partial class qz_tutorialmanager
{
    const float Slow = 0.01f;
    const float Fast = 2;
    const double StopSeconds = 0.5;

    /// <summary>Whether presses are ignored, because time is about to stop.</summary>
    public bool waitDelay;
    Routine? stopping;

    void StopTime() => stopping = Run(DelayStopTime());

    IEnumerator<Wait> DelayStopTime()
    {
        waitDelay = true;
        // The camera needs this long to arrive. If time has already stopped, the wait would hardly ever end
        if (Clock.Scale >= 1)
            yield return Wait.Seconds(StopSeconds);
        Clock.Scale = Slow;
        waitDelay = false;
    }

    /// <summary>Lets time run at its normal speed again, however the player leaves the tutorial.</summary>
    void RestoreSpeed()
    {
        stopping?.Stop();
        Clock.Scale = 1;
        waitDelay = false;
    }
}
