namespace Foothold.Rules;

/// <summary>What goals count. The table says which goal counts what.</summary>
public enum Deed
{
    building_levels,
    command_centre,
    units_trained,
    collected_gold,
    collected_iron,
    collected_gas,
    collected_titanium,
    raids_won,
    campaign_stars,
    friends,
}

/// <summary>The player's goals.</summary>
public abstract class SpecAchievement
{
    public static Dictionary<string, AchievementUnit> Read(Json table) =>
        table.Keys.ToDictionary(key => key, key => new AchievementUnit([.. table[key].Select(row => new AchievementSubUnit(row))]));

    /// <summary>What each list of rewards pays.</summary>
    public static Dictionary<string, Goods[]> ReadRewards(Json table) =>
        table.Keys.ToDictionary(
            key => key,
            key => table[key]["1"] is var list ? list.Keys.Select(code => Goods.Read(code, list[code]["r_min"].Int)).ToArray() : []
        );
}

/// <summary>One goal and its grades, each of them harder than the last.</summary>
public sealed class AchievementUnit(List<AchievementSubUnit> grades)
{
    public const int Highest = 5;

    public readonly List<AchievementSubUnit> grades = grades;

    public Deed Deed { get; } = Enum.Parse<Deed>(grades[0].count_type);

    /// <summary>The grade of this rank, or the first one.</summary>
    public AchievementSubUnit GetSubUnitByRank(int rank) => grades.Find(one => one.grade == rank) ?? grades[0];
}

/// <summary>One grade of a goal.</summary>
public sealed class AchievementSubUnit(Json row)
{
    public readonly int grade = row["grade"].Int;
    public readonly int count = row["count"].Int;
    public readonly string count_type = row["cntype"].Text;
    public readonly string prevalparam = row["prevalparam"].Text;
    public readonly string reftype = row["win_att"].Text;

    /// <summary>Two lists of rewards: gems or goods, and experience.</summary>
    public readonly string rwdGIgrd = row["rwdGIgrd"].Text;
    public readonly string rwdexpgrd = row["rwdexpgrd"].Text;
    public readonly string titleKey = row["titlekey"].Text;
    public readonly string descKey = row["desckey"].Text;
}
