using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>
/// How neighbours progress through the season: from the bottom of their league to their natural strength, with good and bad
/// hours.
/// </summary>
public sealed partial class NeighbourLife
{
    /// <summary>How many neighbours have their medals updated per second.</summary>
    const int UpdatesPerSecond = 6;

    /// <summary>How many medals a good or a bad hour is worth.</summary>
    const int HourlyMedals = 25;

    /// <summary>How many medals more than the best player the most ambitious neighbour has on one day a week.</summary>
    const int WeeklyLead = 600;

    /// <summary>Neighbours have climbed half of their way after a week. Before that, nobody leads by far.</summary>
    const double HalfWay = 0.5;
    const long Hour = 3600;

    /// <summary>How many seconds a neighbour stays online.</summary>
    const long VisitSeconds = 1200;

    /// <summary>The highest level of the command centre that already has neighbours.</summary>
    int level;

    /// <summary>When the medals were last updated.</summary>
    long hour;

    /// <summary>The neighbours still to be updated.</summary>
    Queue<int> climbers = [];

    /// <summary>
    /// Creates the neighbours at first, one level per second. After that, updates everybody's medals once an hour, a few people at
    /// a time.
    /// </summary>
    void Climb()
    {
        if (level < BuildingTable.HighestLevel)
        {
            // Neighbours aren't needed before there is a player
            if (game.Store.HasPlayers)
                game.Neighbours.Populate(++level);
            if (level == BuildingTable.HighestLevel)
                SettleClans();
            return;
        }
        if (climbers.Count == 0)
        {
            if (hour == game.Clock.Second / Hour)
                return;
            hour = game.Clock.Second / Hour;
            climbers = new(game.Store.SimulatedAccounts());
        }
        for (var i = 0; i < UpdatesPerSecond && climbers.TryDequeue(out var account); i++)
            Climb(game.Players.Find(account)!);
    }

    void Climb(Player neighbour)
    {
        // In older versions, all neighbours of a level had the same army, and all of the highest level were the best
        if (neighbour.Tree.Taste == 0)
        {
            game.Neighbours.Equip(neighbour);
            PlayerFactory.GiveAmbition(neighbour);
        }
        // Allies don't fight each other, so they leave their place to somebody new
        if (neighbour.Friends.Any() || game.Clans.Of(neighbour)?.People.Any(one => !one.IsSimulated) == true)
            neighbour.Identity = Identity.OfNeighbour(0, neighbour.Account);
        // Neighbours who were raided soon have their medals back
        game.Raids.RestoreState(neighbour);
        if (neighbour.Tree.StateBeforeRaid.Exists)
            return;
        if (IsLeftBehind(neighbour) && !neighbour.IsUnderAttack)
            game.Neighbours.Promote(neighbour);
        // In older versions, neighbours learned their strength here
        var strength = neighbour.Tree.Strength ??= neighbour.User.Medals;
        // The first weeks bring the most, as they do to players
        var climbed = Math.Sqrt(Season.At(game.Clock).Progress);
        if (neighbour.Tree.Ambition > 0)
            SetGoal(neighbour, climbed);
        var goal = Math.Max(strength, neighbour.Tree.Goal);
        var foot = game.Tables.Leagues[LeagueTable.OfMedals(game.Tables.Leagues, goal)].ent_md;
        var luck = (int)(Chance(neighbour.Account, hour) % (2 * HourlyMedals + 1)) - HourlyMedals;
        neighbour.AddMedals(Math.Max(1, foot + (int)((goal - foot) * climbed) + luck) - neighbour.User.Medals);
    }

    /// <summary>
    /// Lets one of the best neighbours choose a goal when a season begins: some aim above the best player's last result, others below,
    /// so that a better season brings a better place. Once a week, the most ambitious one catches up with a player who has become much
    /// stronger, and would otherwise lead the league until the season ends.
    /// </summary>
    /// <param name="climbed">How much of their way the neighbours have behind them, from 0 to 1.</param>
    void SetGoal(Player neighbour, double climbed)
    {
        int[] records = [.. game.ChatRooms.Listeners.Select(one => Math.Max(one.LastMedals, one.User.Medals))];
        // The server is already running while the game shows its title: then the goal waits for the player
        if (records.Length == 0)
            return;
        if (neighbour.SettleResult())
            neighbour.Tree.Goal = records.Max() + neighbour.Tree.Ambition - PlayerFactory.HighestAmbition / 2;
        else if (
            neighbour.Tree.Ambition == PlayerFactory.HighestAmbition
            && game.Clock.Day - neighbour.Tree.GoalDay is <= 0 or >= 7
            && climbed >= HalfWay
            && !Season.At(game.Clock).IsOver
        )
        {
            neighbour.Tree.GoalDay = game.Clock.Day;
            // Goals are only reached when the season ends, but this lead is for today
            var foot = game.Tables.Leagues[^1].ent_md;
            var best = game.ChatRooms.Listeners.Max(one => one.User.Medals);
            var climb = (best + WeeklyLead - foot) / climbed;
            neighbour.Tree.Goal = Math.Max(neighbour.Tree.Goal, foot + (int)climb);
        }
    }

    /// <summary>Whether a neighbour has a friend who is more than a level ahead. Friends keep up with each other.</summary>
    bool IsLeftBehind(Player neighbour) =>
        neighbour
            .Friends.Select(game.Players.Peek)
            .OfType<Player>()
            .Any(friend => friend.User.CentreLevel > neighbour.User.CentreLevel + 1);

    /// <summary>Sends a player the prize for their rank in the last season, if there is one.</summary>
    /// <returns>The letter.</returns>
    internal Json? Honour(Player player)
    {
        var rank = Array.IndexOf(Ranking.LastSeason(game.Ranking.ThisSeason()), player) + 1;
        return Array.Find(game.Tables.Prizes, row => row.rnk == rank) is { prwd_amt: > 0, prwd_tp: { } code } prize
            ? player.Post(
                Player.Reward,
                "mail_season_reward",
                game.Phrases.Text(player, "mail_season_rank", rank),
                goods: Goods.Read(code, prize.prwd_amt)
            )
            : null;
    }

    /// <summary>
    /// How many seconds ago a neighbour was last online. Each of them has other hours, and comes whenever they have something to say.
    /// </summary>
    public long SecondsAway(Player neighbour)
    {
        var now = game.Clock.Second;
        var visit = game.Clock.Second / VisitSeconds;
        while (Chance(neighbour.Account, visit) % 4 != 0 && visit != neighbour.Seen / VisitSeconds)
            visit--;
        return Math.Max(0, now - (visit + 1) * VisitSeconds);
    }

    /// <summary>A random number that is always the same for the same person and time.</summary>
    static uint Chance(int account, long time)
    {
        var mixed = unchecked((uint)account * 2654435761u ^ (uint)time * 2246822519u);
        mixed ^= mixed >> 15;
        mixed = unchecked(mixed * 3266489917u);
        return mixed ^ mixed >> 13;
    }
}
