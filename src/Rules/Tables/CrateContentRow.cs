using static Foothold.Rules.CrateContentTable;

namespace Foothold.Rules;

/// <summary>What can be in one kind of gift crate.</summary>
public class CrateContentRow(Json row)
{
    const int Slots = 3;

    public readonly int id = row["id"].Int;
    public readonly int admob_type = row["admob_type"].Int;
    public readonly List<Reward> rewards =
    [
        .. Enumerable
            .Range(0, Slots)
            .Where(slot => row.Has($"reward_id_{slot:D2}"))
            .Select(slot => RewardOf(row[$"reward_id_{slot:D2}"].Text, row.SplitOrEmpty($"reward_num_{slot:D2}"))),
    ];

    static Reward RewardOf(string id, int[] range) =>
        new(id, range.ElementAtOrDefault(0), range.ElementAtOrDefault(1), range.ElementAtOrDefault(2));
}
