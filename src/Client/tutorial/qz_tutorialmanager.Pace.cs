namespace Foothold.Client;

/// <summary>Time stands almost still while he speaks of a battle, and hurries where there is only a march to watch.</summary>
public sealed partial class qz_tutorialmanager
{
    const float Slow = 0.01f;
    const float Fast = 2;
    const double StopSeconds = 0.5;

    /// <summary>Presses count for nothing: time is just about to stop.</summary>
    public bool waitDelay;
    Routine? stopping;

    void StopTime() => stopping = Run(DelayStopTime());

    IEnumerator<Wait> DelayStopTime()
    {
        waitDelay = true;
        // The camera needs that long to arrive. If time stands still already, the wait would never end
        if (Clock.Scale >= 1)
            yield return Wait.Seconds(StopSeconds);
        Clock.Scale = Slow;
        waitDelay = false;
    }

    /// <summary>Whatever way the player takes out of the story, time is as it was.</summary>
    void Release()
    {
        stopping?.Stop();
        Clock.Scale = 1;
        waitDelay = false;
    }
}
