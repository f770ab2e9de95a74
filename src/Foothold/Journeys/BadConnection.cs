using Foothold.GameServer;
using Foothold.Rules;

namespace Foothold.Journeys;

/// <summary>
/// A bad connection, which treats requests at random: answers are late and overtake each other, or are lost, or requests are
/// refused. The same seed always gives the same connection.
/// </summary>
sealed class BadConnection
{
    const double MaxSeconds = 4;

    readonly Faults faults;
    readonly Random dice;

    public BadConnection(Faults faults, int seed)
    {
        this.faults = faults;
        dice = new(seed);
        Break();
    }

    public void Break() => faults.Arriving = Disturb;

    /// <summary>Repairs the connection for new requests. Answers that are already late stay late.</summary>
    public void Mend() => faults.Clear();

    void Disturb(string path)
    {
        // Without a login there is nothing to play with
        if (path.StartsWith("/User/", StringComparison.Ordinal) || path == "/PatchInfo")
            return;
        var roll = dice.Next(100);
        faults.Delay(path, TimeSpan.FromSeconds(roll < 50 ? 0 : MaxSeconds * dice.NextDouble()));
        faults.Refuse(path, roll is >= 80 and < 88 ? (int)ResultCode.ERR_NOT_YET : 0);
        if (roll is >= 88 and < 94)
            faults.Lose(path, 1);
        if (roll >= 94)
            faults.Drop(path, 1);
    }
}
