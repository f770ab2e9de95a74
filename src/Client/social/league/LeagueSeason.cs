namespace Foothold.Client;

/// <summary>Whether the league's season is over, and the server time at which that changes.</summary>
readonly record struct LeagueSeason(bool IsOver, double ChangeTime)
{
    /// <summary>Reads the server's answer to "Pvp/LeagueSeasonInfo", which counts the seconds from now.</summary>
    public static LeagueSeason Read(Json info)
    {
        var isOver = info["season_state"].Text.Contains('N');
        return new(isOver, UserData.ServerTime() + info[isOver ? "season_next_start" : "season_remain_time"].Double);
    }
}
