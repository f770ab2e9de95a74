namespace Foothold.GameServer;

/// <summary>Looking at what others have: their bases, and the season that all of them play.</summary>
public sealed class VisitRequests
{
    readonly Game game;

    public VisitRequests(Game game, RequestBook book)
    {
        this.game = game;
        book.Direct("/User/ViewVillage", Visit);
        book.Queued("/Pvp/LeagueSeasonInfo", Season);
    }

    internal static Answer NotFound(string text = "cannot_find_enemy") => new Answer { Text = text }.With("found_user", "N");

    Answer Visit(Player player, Fields fields) =>
        game.Players.Look(fields.Int("tar_account_idx")) is { } other ? new Answer().With("found_user", "Y").With("opposite_info", other.Village()) : NotFound();

    /// <summary>A season is a month; on its last day nobody climbs any more.</summary>
    Answer Season(Player player, Fields fields)
    {
        var now = DateTimeOffset.FromUnixTimeSeconds(game.Clock.Second);
        var next = new DateTimeOffset(now.Year, now.Month, 1, 0, 0, 0, TimeSpan.Zero).AddMonths(1);
        var left = (long)(next - now).TotalSeconds;
        var isOver = left <= 86400;
        return new Answer().With("season_state", isOver ? "N" : "Y").With("season_remain_time", Math.Max(0, left - 86400)).With("season_next_start", left).With("season_year", now.Year).With("season_month", now.Month);
    }
}
