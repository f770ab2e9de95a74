using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The season shared by all players, and how far each of them has come.</summary>
public sealed class LeagueRequests(Game game) : IRequests
{
    const int OwnLeague = 1;
    const int MaxListed = 100;

    public void AddTo(RequestBook book)
    {
        book.Add("/Pvp/LeagueSeasonInfo", Info);
        book.Add("/Pvp/LeagueRank", Rank);
    }

    Answer Info(Player player, Fields fields)
    {
        var season = Season.At(game.Clock);
        // The player may be online when a season ends
        player.TurnSeason();
        return new Answer()
            .With("season_state", season.IsOver ? "N" : "Y")
            .With("season_remain_time", season.SecondsOfPlay)
            .With("season_next_start", season.SecondsLeft)
            .With("season_year", season.Now.Year)
            .With("season_month", season.Now.Month)
            .With(player, "user", "user_pvp_record_season");
    }

    Answer Rank(Player player, Fields fields)
    {
        var type = fields.Int("rank_type");
        var league = LeagueOf(player);
        var now = Array.FindAll(game.Ranking.ThisSeason(), one => type != OwnLeague || LeagueOf(one) == league);
        var before = Ranking.LastSeason(now);
        var rows =
            type == LeagueTable.LastSeason
                ? before.Select((one, place) => Row(one, one.LastMedals, place + 1, 0))
                : now.Select((one, place) => Row(one, one.User.Medals, place + 1, Array.IndexOf(before, one) + 1));
        return new Answer().With("league_rank", Json.NewArray(rows.Take(MaxListed)));
    }

    /// <summary>The player's league. Its three divisions share one ranking.</summary>
    int LeagueOf(Player player) => LeagueTable.LeagueOf(LeagueTable.OfMedals(game.Tables.Leagues, player.User.Medals));

    /// <param name="rankPrev">Last season's place; 0 if it isn't shown.</param>
    Json Row(Player player, int medals, int rank, int rankPrev)
    {
        var row = Json.NewObject();
        var user = player.User;
        row["rank"] = rank;
        row["rankPrev"] = rankPrev;
        row.Account = player.Account;
        row.UserId = user.UserId;
        row.Shard = player.Tree.Shard;
        row.Nick = user.Nick;
        row.Level = user.Level;
        row.Medals = medals;
        row["win"] = player.Wins("A");
        row["winDef"] = player.Wins("D");
        var clan = game.Clans.Of(player);
        row.ClanId = clan?.Number ?? -1;
        row.ClanName = clan?.Name ?? "";
        row.ClanEmblem = clan?.Mark ?? "";
        return row;
    }
}
