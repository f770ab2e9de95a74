using Foothold.GameServer;

namespace Foothold.Journeys;

/// <summary>
/// A connection on which the server acts at once, but its answers take seconds to arrive. The same seed always gives the same
/// connection.
/// </summary>
sealed class SlowConnection(Faults faults, int seed)
{
    /// <summary>The range of delays in seconds. Later answers would count as lost.</summary>
    const double MinSeconds = 3;
    const double MaxSeconds = 4.9;

    readonly Random dice = new(seed);

    public void Begin() => faults.Arriving = Delay;

    void Delay(string path)
    {
        // Without a login there is nothing to play with
        if (!path.StartsWith("/User/", StringComparison.Ordinal) && path != "/PatchInfo")
            faults.Delay(path, TimeSpan.FromSeconds(MinSeconds + (MaxSeconds - MinSeconds) * dice.NextDouble()));
    }
}
