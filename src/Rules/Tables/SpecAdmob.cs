namespace Foothold.Rules;

/// <summary>Gift crates that a short film brings: how many a day, and how long they rest.</summary>
public abstract class SpecAdmbbBoxList
{
    /// <summary>How long the film before a crate lasts. Whoever asks for the crate earlier hasn't seen it.</summary>
    public const double FilmSeconds = 5;

    public class Info(Json row)
    {
        public readonly int id = row["id"].Int;
        public readonly int admob_type = row["admob_type"].Int;
        public readonly int max_reward_num = row["max_reward_num"].Int;
        public readonly string admob_name = row["admob_name"].Text;
        public readonly string admob_desc = row["admob_desc"].Text;

        /// <summary>Films a day, and how many of them open one crate.</summary>
        public readonly int max_watch_num = row["max_watch_num"].Int;
        public readonly int max_open_watch_num = row["open_watch_num"].Int;
        public readonly float refresh_time = row["refresh_time"].Float;
    }

    /// <summary>The first row with a number counts.</summary>
    public static Dictionary<int, Info> Read(Json table) =>
        table.Select(row => new Info(row)).DistinctBy(box => box.id).ToDictionary(box => box.id);
}

/// <summary>What can be in a gift crate.</summary>
public abstract class SpecAdmobRewardList
{
    const int Slots = 3;

    /// <summary>Some goods, and how many: at least, at most, and in which steps.</summary>
    public readonly record struct Reward(string id, int min, int max, int unit);

    public class Info(Json row)
    {
        public readonly int id = row["id"].Int;
        public readonly int admob_type = row["admob_type"].Int;
        public readonly List<Reward> rewards =
        [
            .. Enumerable
                .Range(0, Slots)
                .Where(slot => row.Has($"reward_id_{slot:D2}"))
                .Select(slot => Range(row[$"reward_id_{slot:D2}"].Text, row.SplitOrNone($"reward_num_{slot:D2}"))),
        ];
    }

    static Reward Range(string id, int[] range) =>
        new(id, range.ElementAtOrDefault(0), range.ElementAtOrDefault(1), range.ElementAtOrDefault(2));

    public static Dictionary<int, Info> Read(Json table) =>
        table.Select(row => new Info(row)).DistinctBy(crate => crate.id).ToDictionary(crate => crate.id);
}
