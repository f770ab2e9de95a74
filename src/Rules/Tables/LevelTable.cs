namespace Foothold.Rules;

/// <summary>The experience needed for players' levels. A row describes the step from its level to the next.</summary>
public sealed class LevelTable(Json rows)
{
    readonly int[] nextExp = [.. rows.Select(row => row["nextExp"].Int)];
    readonly int[] needXp = [.. rows.Select(row => row["needXp"].Int)];

    /// <summary>The level for a total amount of experience.</summary>
    public int LevelOf(long experience) => 1 + nextExp.TakeWhile(end => end <= experience).Count();

    /// <summary>The total experience at which this level begins.</summary>
    public int ExperienceAt(int level) => level > 1 ? nextExp[level - 2] : 0;

    /// <summary>The experience needed from this level to the next. The highest one never ends.</summary>
    public int ExperienceToNext(int level) => needXp.At(level - 1);
}
