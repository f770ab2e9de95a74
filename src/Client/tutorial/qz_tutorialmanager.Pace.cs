namespace Foothold.Client;

/// <summary>Time almost stops while the adjutant explains a battle, and speeds up when there is only a march to watch.</summary>
public sealed partial class qz_tutorialmanager
{
    const float Slow = 0.01f;
    const float Fast = 2;
    const double StopSeconds = 0.5;

    /// <summary>Presses are ignored: time is just about to stop.</summary>
    public bool waitDelay;
    Routine? stopping;

    void StopTime() => stopping = Run(DelayStopTime());

    IEnumerator<Wait> DelayStopTime()
    {
        waitDelay = true;
        // The camera needs this long to arrive. If time were already stopped, the wait would never end
        if (Clock.Scale >= 1)
            yield return Wait.Seconds(StopSeconds);
        Clock.Scale = Slow;
        waitDelay = false;
    }

    /// <summary>However the player leaves the story, time runs at its normal speed again.</summary>
    void Release()
    {
        stopping?.Stop();
        Clock.Scale = 1;
        waitDelay = false;
    }
}
