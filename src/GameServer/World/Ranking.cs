namespace Foothold.GameServer;

/// <summary>The best on the whole coast, by their medals.</summary>
public sealed class Ranking(Game game)
{
    /// <summary>Enough for all neighbours. For each friend that players make, somebody new moves in.</summary>
    const int MaxRanked = 400;

    public Player[] ThisSeason()
    {
        game.Neighbours.FillCoast();
        return [.. game.Store.Ranked(MaxRanked).Select(game.Players.Peek).OfType<Player>()];
    }

    /// <summary>Sorts players by their results in the last season. The same order decides who gets which prize.</summary>
    public static Player[] LastSeason(IEnumerable<Player> players) =>
        [.. players.OrderByDescending(one => one.LastMedals).ThenBy(one => one.Account)];
}
