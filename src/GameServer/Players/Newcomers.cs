namespace Foothold.GameServer;

/// <summary>
/// Decides when there is room for a new account. Only a program would create hundreds, and could fill the disk. Newcomers who
/// can't be let in yet wait in a queue: otherwise, the program would take every place that becomes free.
/// </summary>
sealed class Newcomers(ServerClock clock)
{
    const double SecondsOfDay = 86400;

    /// <summary>The maximum number of new accounts in a row, and in a day after that.</summary>
    const int MaxInRow = 100;

    const int MaxWaiting = 1000;

    /// <summary>After this many seconds without another attempt, newcomers lose their place in the queue.</summary>
    const double PatienceSeconds = 600;

    /// <summary>The time at which all places are free again. Until then, they become free one by one.</summary>
    double allRoom;

    /// <summary>The queue, in order of arrival, with the time of each newcomer's last attempt.</summary>
    readonly List<(string Identity, double Tried)> waiting = [];

    /// <summary>Whether a newcomer is let in now. If not, they join the queue.</summary>
    public bool LetIn(string identity)
    {
        waiting.RemoveAll(one => !clock.IsRecent(one.Tried, PatienceSeconds));
        var turn = waiting.FindIndex(one => one.Identity == identity);
        var isNext = turn == 0 || waiting.Count == 0;
        if (isNext && clock.TryUse(ref allRoom, SecondsOfDay / MaxInRow, SecondsOfDay))
        {
            waiting.RemoveAll(one => one.Identity == identity);
            return true;
        }
        if (turn >= 0)
            waiting[turn] = (identity, clock.Now);
        else if (waiting.Count < MaxWaiting)
            waiting.Add((identity, clock.Now));
        return false;
    }
}
