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

    /// <summary>
    /// Counts a deed for every goal that it belongs to. The server does so for everything, and the game for what it completes without
    /// asking.
    /// </summary>
    /// <param name="progress">What has been counted so far, by goal.</param>
    /// <param name="count">Returns the new count for an old one.</param>
    /// <returns>Whether any count has changed.</returns>
    public static bool Record(IReadOnlyDictionary<string, AchievementUnit> goals, Json progress, Deed deed, Func<long, long> count)
    {
        var hasChanged = false;
        foreach (var (key, goal) in goals)
        {
            var done = progress[$"a{key}"].Long;
            var now = goal.Deed == deed ? count(done) : done;
            if (now == done)
                continue;
            progress[$"a{key}"] = Math.Min(int.MaxValue, now);
            hasChanged = true;
        }
        return hasChanged;
    }
}
