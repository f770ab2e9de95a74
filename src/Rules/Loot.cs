namespace Foothold.Rules;

/// <summary>
/// What can be stolen from a base, and from which of its buildings. The game distributes the loot, and the server rejects
/// reports of more.
/// </summary>
public sealed class Loot
{
    /// <summary>The kinds of place where loot can be. The numbers are those used in the game's records.</summary>
    public enum Place
    {
        Storage,
        Producer,
        ProtectedStorage,
        CommandCentre,
    }

    /// <summary>One building of the base, with what it has produced and not yet given away.</summary>
    public readonly record struct Holder(BuildingRow Row, int Level, double Produced = 0);

    /// <summary>What one building holds for the attacker.</summary>
    /// <param name="At">The building's index in the list passed in.</param>
    /// <param name="Amounts">By resource.</param>
    public readonly record struct Part(int At, Place Place, int[] Amounts);

    /// <summary>The type of a storage for all four resources; the types below it are the resources themselves.</summary>
    const int AllResources = 5;

    const int Resources = 4;

    readonly List<Part> parts = [];

    /// <summary>
    /// The total loot, by resource. This is more than the sum of the parts if no building has room for a resource.
    /// </summary>
    public int[] Pool { get; private init; } = new int[Resources];

    /// <summary>
    /// The loot of each building: first the producers, then the protected storage, the storages by resource, and the command
    /// centre.
    /// </summary>
    public IReadOnlyList<Part> Parts => parts;

    /// <summary>Calculates the loot of a raid: a share of the defender's stock, and of what their producers hold.</summary>
    /// <param name="holders">The buildings of the base; unfinished ones hold nothing.</param>
    /// <param name="rates">Finds the loot table's row for a building and a level.</param>
    public static Loot OfRaid(IReadOnlyList<Holder> holders, IReadOnlyList<int> stock, int attackerCentre, Func<int, int, LootRow?> rates)
    {
        var loot = new Loot();
        var totals = new long[Resources];
        var centre = -1;
        var shelter = -1;
        for (var at = 0; at < holders.Count; at++)
        {
            var (row, level, produced) = holders[at];
            if (level < 1)
                continue;
            if (row.ex_type == exType.RES)
                loot.parts.Add(new(at, Place.Producer, OfProducer(row.resType, produced, rates(row.id, level))));
            var holdsAll = row.ex_type == exType.RST ? row.resType == AllResources : row.isCommandCenter;
            if (holdsAll && row.ex_type == exType.RST)
                shelter = at;
            else if (holdsAll)
                centre = at;
            for (var i = 0; i < Resources; i++)
                if (holdsAll || IsStorageOf(row, i))
                    totals[i] += row.Capacity(level)[i];
        }
        if (centre >= 0 && rates(holders[centre].Row.id, holders[centre].Level) is { } limits)
        {
            for (var i = 0; i < Resources; i++)
                loot.Pool[i] = OfStock(stock[i], attackerCentre - holders[centre].Level, limits, i);
            loot.Divide(holders, totals, centre, shelter);
        }
        foreach (var part in loot.parts)
            if (part.Place == Place.Producer)
                for (var i = 0; i < Resources; i++)
                    loot.Pool[i] += part.Amounts[i];
        return loot;
    }

    /// <summary>Calculates the loot of a campaign stage, divided evenly among the buildings of the right kind.</summary>
    /// <param name="buildings">The row of each building.</param>
    /// <param name="left">The loot that earlier attacks have left, by resource.</param>
    public static Loot OfStage(IReadOnlyList<int> buildings, IReadOnlyList<int> left)
    {
        var loot = new Loot { Pool = [.. left] };
        for (var i = 0; i < Resources; i++)
        {
            // From the gold mine on, each resource has two rows: its producer and its store
            var places = Enumerable
                .Range(0, buildings.Count)
                .Where(at => buildings[at] >= BuildingId.GoldMine && (buildings[at] - BuildingId.GoldMine) / 2 == i)
                .ToArray();
            for (var k = 0; k < places.Length; k++)
                loot.parts.Add(new(places[k], Place.Storage, Only(i, left[i] / places.Length + (k == 0 ? left[i] % places.Length : 0))));
        }
        return loot;
    }

    /// <summary>What an attacker finds in a producer, rounded down.</summary>
    public static int[] OfProducer(int resource, double produced, LootRow? rates) =>
        rates is null || resource is < 0 or >= Resources
            ? new int[Resources]
            : Only(resource, (int)MathF.Floor(rates.OfProducer(resource) * (int)produced));

    /// <param name="lead">How many levels the attacker's command centre is ahead.</param>
    static int OfStock(int stock, int lead, LootRow limits, int resource) =>
        Math.Min(limits.Limit(resource), (int)MathF.Floor(limits.LevelFactor(lead) * stock * limits.OfStock(resource)));

    /// <summary>
    /// Divides the loot among the buildings in proportion to their capacity; the rounding remainder goes to the command
    /// centre.
    /// </summary>
    void Divide(IReadOnlyList<Holder> holders, long[] totals, int centre, int shelter)
    {
        var rest = new int[Resources];
        for (var i = 0; i < Resources; i++)
            rest[i] = i == 0 || totals[i] > 0 ? Pool[i] : 0;
        if (shelter >= 0)
        {
            var amounts = new int[Resources];
            for (var i = 0; i < Resources; i++)
                rest[i] -= amounts[i] = Share(shelter, i);
            parts.Add(new(shelter, Place.ProtectedStorage, amounts));
        }
        for (var i = 0; i < Resources; i++)
        for (var at = 0; at < holders.Count; at++)
        {
            if (holders[at].Level < 1 || !IsStorageOf(holders[at].Row, i) || (i > 0 && totals[i] == 0))
                continue;
            rest[i] -= Share(at, i);
            parts.Add(new(at, Place.Storage, Only(i, Share(at, i))));
        }
        parts.Add(new(centre, Place.CommandCentre, rest));

        int Share(int at, int resource) =>
            totals[resource] == 0
                ? 0
                : (int)((long)Pool[resource] * holders[at].Row.Capacity(holders[at].Level)[resource] / totals[resource]);
    }

    static bool IsStorageOf(BuildingRow row, int resource) => row.ex_type == exType.RST && row.resType == resource;

    static int[] Only(int resource, int amount)
    {
        var amounts = new int[Resources];
        amounts[resource] = amount;
        return amounts;
    }
}
