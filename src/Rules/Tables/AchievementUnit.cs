namespace Foothold.Rules;

/// <summary>One goal and its grades, each of them harder than the last.</summary>
public sealed class AchievementUnit(List<AchievementSubUnit> grades)
{
    public const int HighestGrade = 5;

    public readonly List<AchievementSubUnit> grades = grades;

    public Deed Deed { get; } = Enum.Parse<Deed>(grades[0].count_type);

    /// <summary>The grade of this rank, or the first one.</summary>
    public AchievementSubUnit GetSubUnitByRank(int rank) => grades.Find(one => one.grade == rank) ?? grades[0];
}
