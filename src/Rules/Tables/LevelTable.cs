namespace Foothold.Rules;

/// <summary>The experience that the levels of players take. A row is what leads from its level to the next.</summary>
public sealed class LevelTable(Json rows)
{
    readonly int[] nextExp = [.. rows.Select(row => row["nextExp"].Int)];
    readonly int[] needXp = [.. rows.Select(row => row["needXp"].Int)];

    /// <summary>The level that experience adds up to.</summary>
    public int LevelOf(long experience) => 1 + nextExp.TakeWhile(end => end <= experience).Count();

    /// <summary>What it takes to be of this level.</summary>
    public int Start(int level) => level > 1 ? nextExp[level - 2] : 0;

    /// <summary>What it takes from this level to the next. The highest one goes on for ever.</summary>
    public int Step(int level) => needXp.At(level - 1);
}
