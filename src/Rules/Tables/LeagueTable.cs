namespace Foothold.Rules;

/// <summary>How the rows of the league table belong together.</summary>
public abstract class LeagueTable
{
    public const int Highest = 21;

    /// <summary>Each league has three of them, and every one is a row of its own.</summary>
    public const int Divisions = 3;

    /// <summary>The kind of ranking that tells how the last season ended.</summary>
    public const int LastSeason = 3;

    /// <summary>The league that a division belongs to, from 1 on; 0 before the first one.</summary>
    public static int LeagueOf(int grade) => (grade + Divisions - 1) / Divisions;

    /// <summary>The division that a medal score belongs to, looked for from the highest down.</summary>
    public static int OfMedals(IReadOnlyList<LeagueRow> leagues, int score) =>
        leagues.LastOrDefault(league => league.max_md <= score)?.id ?? 0;
}
