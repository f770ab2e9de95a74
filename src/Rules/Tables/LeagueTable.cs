namespace Foothold.Rules;

/// <summary>How the rows of the league table are related.</summary>
public abstract class LeagueTable
{
    public const int HighestDivision = 21;

    /// <summary>Each league has three divisions, and each of them has its own row.</summary>
    public const int Divisions = 3;

    /// <summary>The type of ranking that shows the result of the last season.</summary>
    public const int LastSeason = 3;

    /// <summary>The league to which a division belongs, counted from 1; 0 below the first one.</summary>
    public static int LeagueOf(int division) => (division + Divisions - 1) / Divisions;

    /// <summary>The lowest division of a league.</summary>
    public static int FirstDivisionOf(int league) => (league - 1) * Divisions + 1;

    /// <summary>The division for a number of medals, searched from the top down.</summary>
    public static int OfMedals(IReadOnlyList<LeagueRow> leagues, int score) =>
        leagues.LastOrDefault(league => league.max_md <= score)?.id ?? 0;
}
