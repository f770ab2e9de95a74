namespace Foothold.GameServer;

/// <summary>
/// Decides when there is room for a new account. Only a program would create hundreds, and could fill the disk. People who
/// can't be let in yet are next: otherwise, the program would take every place that becomes free.
/// </summary>
sealed class Newcomers(ServerClock clock)
{
    const double SecondsOfDay = 86400;

    /// <summary>The maximum number of new accounts in a row, and in a day after that.</summary>
    const int MaxInRow = 100;

    const int MaxWaiting = 1000;

    /// <summary>How long people keep their turn without trying again.</summary>
    const double PatienceSeconds = 600;

    /// <summary>The time at which there is room for everybody again. Until then it returns bit by bit.</summary>
    double allRoom;

    /// <summary>Who is waiting, in order of arrival, and when they last tried.</summary>
    readonly List<(string Identity, double Tried)> waiting = [];

    /// <summary>Whether a newcomer is let in now. If not, they get a turn.</summary>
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
