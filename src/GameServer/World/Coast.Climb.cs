using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>Their way through the season: from the foot of their league to what they are worth, with good and bad hours.</summary>
public sealed partial class Coast
{
    /// <summary>People whose medals are counted in a second.</summary>
    const int AtOnce = 6;

    /// <summary>Medals that a good or a bad hour makes.</summary>
    const int Wobble = 25;
    const long Hour = 3600;

    /// <summary>How long somebody stays when he looks in at home.</summary>
    const long Visit = 1200;

    /// <summary>The last command centre on which neighbours live by now.</summary>
    int level;

    /// <summary>When medals were counted last.</summary>
    long hour;

    /// <summary>Whose are still to be counted.</summary>
    Queue<int> climbers = [];

    /// <summary>
    /// First the coast fills, a level each second; then everybody's medals
    /// are counted once an hour, a few people at a time.
    /// </summary>
    void Climb()
    {
        if (level < BuildingTable.HighestLevel)
        {
            // Nobody is missed before somebody is there
            if (game.Store.HasPlayers)
                game.Neighbours.People(++level);
            if (level == BuildingTable.HighestLevel)
                SettleClans();
            return;
        }
        if (climbers.Count == 0)
        {
            if (hour == game.Clock.Second / Hour)
                return;
            hour = game.Clock.Second / Hour;
            climbers = new(game.Store.MadeUp());
        }
        for (var i = 0; i < AtOnce && climbers.TryDequeue(out var account); i++)
            Climb(game.Players.Find(account)!);
    }

    void Climb(Player neighbour)
    {
        // Whoever was raided has his medals back soon
        if (neighbour.Tree.Has("_rest"))
            return;
        if (!neighbour.Tree.Has("_strength"))
            neighbour.Tree["_strength"] = neighbour.User["match_score"].Int;
        var strength = neighbour.Tree["_strength"].Int;
        var foot = game.Tables.Leagues[LeagueTable.OfMedals(game.Tables.Leagues, strength)].ent_md;
        var luck = (int)(Chance(neighbour.Account, hour) % (2 * Wobble + 1)) - Wobble;
        neighbour.AddMedals(
            Math.Max(1, foot + (int)((strength - foot) * Season.At(game.Clock).Part) + luck) - neighbour.User["match_score"].Int
        );
    }

    /// <summary>The best of the last season have a prize in their letter box.</summary>
    internal void Honour(Player player)
    {
        var rank = game.Store.Better(player.Account, player.LastMedals) + 1;
        if (Array.Find(game.Tables.Prizes, row => row.rnk == rank) is { prwd_amt: > 0, prwd_tp: { } code } prize)
            player.Post(
                Player.Reward,
                "mail_season_reward",
                game.Phrases.Say(player, "mail_season_rank", rank),
                goods: Goods.Read(code, prize.prwd_amt)
            );
    }

    /// <summary>Seconds since a neighbour was last at home. They come and go, each by his own habits.</summary>
    public long Away(int account)
    {
        var now = game.Clock.Second;
        var visit = game.Clock.Second / Visit;
        while (Chance(account, visit) % 4 != 0)
            visit--;
        return Math.Max(0, now - (visit + 1) * Visit);
    }

    /// <summary>The same for the same person and time, whoever asks.</summary>
    static uint Chance(int account, long time)
    {
        var mixed = unchecked((uint)account * 2654435761u ^ (uint)time * 2246822519u);
        mixed ^= mixed >> 15;
        mixed = unchecked(mixed * 3266489917u);
        return mixed ^ mixed >> 13;
    }
}
