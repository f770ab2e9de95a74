namespace Foothold.Trials;

/// <summary>A piece of equipment that goes into battle.</summary>
public readonly record struct Worn(int Row, int Level);

/// <summary>The squads that a player of some level brings along.</summary>
public sealed class Army(Realm realm)
{
    static readonly int[] tanks = [10, 13, 18, 24];

    /// <summary>
    /// What each squad may be, for the first nation; the other one's units are "like" these. "newest" are
    /// those that came last, one squad of each; "taught" is what the tutorial leaves behind.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, int[][]> Plans = new Dictionary<string, int[][]>
    {
        ["mixed"] = [tanks, [1, 8], [0, 4, 6], tanks, [2], [14, 17, 23], [1, 6], [16, 13, 10], [0, 8], [18, 24, 13]],
        ["infantry"] =
        [
            [0],
            [1],
            [4, 0],
            [1, 6],
            [2, 0],
            [8, 1],
            [0, 6],
            [1],
            [4],
            [0],
        ],
        ["tanks"] = [.. Enumerable.Repeat(tanks, 10)],
        ["newest"] = [],
        ["taught"] =
        [
            [0],
            [1],
            [3],
            [10],
        ],
        ["guns"] =
        [
            [14, 7, 1],
            [10, 13, 18],
            [14, 17, 23, 1],
            [7, 0],
            [10, 13, 18],
            [14, 23, 1],
            [17, 7, 1],
            [14, 1],
            [0],
            [17, 1],
        ],
    };

    public readonly record struct Squad(UnitKind Unit, int Level, int Count, Worn[] Kit);

    /// <param name="kits">What each kind of unit wears; none wears anything without it.</param>
    public List<Squad> Gather(int level, string plan, string nation, IReadOnlyDictionary<int, Worn[]>? kits = null)
    {
        var squads = new List<Squad>();
        int[][] choices =
            plan == "newest"
                ?
                [
                    .. realm
                        .Units.Where(unit => unit.Nation == "U" && unit.Needs[0] <= level)
                        .OrderByDescending(unit => unit.Needs[0])
                        .Select(unit => new[] { unit.Id }),
                ]
                : Plans[plan];
        foreach (var choice in choices.Take(realm.Squads(level)))
        {
            // The strongest one that is unlocked
            var unit =
                choice.Select(id => realm.Unit(id, nation)).Where(unit => unit.Needs[0] <= level).MaxBy(unit => unit.Needs[0])
                ?? realm.Unit(0, nation);
            squads.Add(
                new(
                    unit,
                    Math.Max(1, Math.Min(unit.Levels, level - (int)unit.Needs[0])),
                    realm.SquadRoom(level) / unit.Size,
                    kits?.GetValueOrDefault(unit.Id) ?? []
                )
            );
        }
        return squads;
    }
}
