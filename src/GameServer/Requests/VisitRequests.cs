namespace Foothold.GameServer;

/// <summary>Looking at what others have: their bases, and the season that all of them play.</summary>
public sealed class VisitRequests
{
    readonly Game game;

    public VisitRequests(Game game, RequestBook book)
    {
        this.game = game;
        book.Direct("/User/ViewVillage", Visit);
        book.Queued("/Pvp/LeagueSeasonInfo", SeasonInfo);
    }

    internal static Answer NotFound(string text = "cannot_find_enemy") => new Answer { Text = text }.With("found_user", "N");

    Answer Visit(Player player, Fields fields) =>
        game.Players.Look(fields.Int("tar_account_idx")) is { } other ? new Answer().With("found_user", "Y").With("opposite_info", other.Village()) : NotFound();

    Answer SeasonInfo(Player player, Fields fields)
    {
        var season = Season.At(game.Clock);
        return new Answer().With("season_state", season.IsOver ? "N" : "Y").With("season_remain_time", season.Playing).With("season_next_start", season.Left).With("season_year", season.Now.Year).With("season_month", season.Now.Month);
    }
}
