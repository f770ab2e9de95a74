namespace Foothold.Rules;

/// <summary>The player's goals.</summary>
public static class AchievementTable
{
    public static Dictionary<string, AchievementUnit> Read(Json table) =>
        table.Keys.ToDictionary(key => key, key => new AchievementUnit([.. table[key].Select(row => new AchievementSubUnit(row))]));

    /// <summary>Reads the goods in each list of rewards.</summary>
    public static Dictionary<string, Goods[]> ReadRewards(Json table) =>
        table.Keys.ToDictionary(
            key => key,
            key => table[key]["1"] is var list ? list.Keys.Select(code => Goods.Read(code, list[code]["r_min"].Int)).ToArray() : []
        );
}
