using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The season that all players share, and who is how far in it.</summary>
public sealed class LeagueRequests
{
    const int OwnLeague = 1, LastSeason = 3, Listed = 100;
    readonly Game game;

    public LeagueRequests(Game game, RequestBook book)
    {
        this.game = game;
        book.Add("/Pvp/LeagueSeasonInfo", Info);
        book.Add("/Pvp/LeagueRank", Rank);
    }

    Answer Info(Player player, Fields fields)
    {
        var season = Season.At(game.Clock);
        // Somebody may play through the end of one
        player.TurnSeason();
        return new Answer().With("season_state", season.IsOver ? "N" : "Y").With("season_remain_time", season.Playing).With("season_next_start", season.Left).With("season_year", season.Now.Year).With("season_month", season.Now.Month).With(player, "user", "user_pvp_record_season");
    }

    Answer Rank(Player player, Fields fields)
    {
        game.Neighbours.FillCoast();
        var (type, league) = (fields.Int("rank_type"), LeagueOf(player));
        var all = game.Store.Ranked(2 * Listed).Select(game.Players.Look).OfType<Player>().ToArray();
        Player[] now = [.. all.Where(one => type != OwnLeague || LeagueOf(one) == league)], before = [.. now.OrderByDescending(one => one.LastMedals)];
        var list = type == LastSeason ? before : now;
        return new Answer().With("league_rank", Json.NewArray(list.Take(Listed).Select((one, at) => Row(one, at + 1, type == LastSeason ? 0 : Array.IndexOf(before, one) + 1, type == LastSeason))));
    }

    /// <summary>All three divisions of it: they climb side by side.</summary>
    int LeagueOf(Player player) => SpecLeague.LeagueOf(SpecLeague.OfMedals(game.Tables.Leagues, player.User["match_score"].Int));

    Json Row(Player player, int rank, int rankPrev, bool isLast)
    {
        var (row, user) = (Json.NewObject(), player.User);
        (row["rank"], row["rankPrev"], row["account_idx"], row["user_idx"], row["shard_no"]) = (rank, rankPrev, player.Account, user["user_idx"].Int, player.Tree["shard_no"].Int);
        (row["nick"], row["lv"], row["match_score"]) = (user["nick"].Text, user["lv"].Int, isLast ? player.LastMedals : user["match_score"].Int);
        (row["win"], row["winDef"]) = (player.Wins("A"), player.Wins("D"));
        var clan = game.Clans.Of(player);
        (row["clan_idx"], row["c_name"], row["c_mark"]) = (clan?.Number ?? -1, clan?.Name ?? "", clan?.Mark ?? "");
        return row;
    }
}
