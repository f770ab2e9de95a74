using static Foothold.Rules.UnitId;

namespace Foothold.Trials;

/// <summary>A piece of equipment worn in battle.</summary>
public readonly record struct Worn(int Row, int Level);

/// <summary>Puts together the squads that a player of a given level brings to a battle.</summary>
public sealed class Army(BalanceModel balance)
{
    static readonly int[] tank = [LightTank, MediumTank, HeavyTank, BreakthroughTank];

    /// <summary>
    /// The possible units for each squad, of which the newest available one is used. "taught" is the army after the tutorial. The
    /// other nation uses its own versions of these units.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, int[][]> Plans = new Dictionary<string, int[][]>
    {
        ["mixed"] =
        [
            tank,
            [Grenadier, RocketSoldier],
            [Rifleman, MachineGunner, FlameTrooper],
            tank,
            [Medic],
            [FieldHowitzer, RocketTruck, HeavyHowitzer],
            [Grenadier, FlameTrooper],
            [TankHunter, MediumTank, LightTank],
            [Rifleman, RocketSoldier],
            [HeavyTank, BreakthroughTank, MediumTank],
        ],
        ["infantry"] =
        [
            [Rifleman],
            [Grenadier],
            [MachineGunner, Rifleman],
            [Grenadier, FlameTrooper],
            [Medic, Rifleman],
            [RocketSoldier, Grenadier],
            [Rifleman, FlameTrooper],
            [Grenadier],
            [MachineGunner],
            [Rifleman],
        ],
        ["tanks"] = [.. Enumerable.Repeat(tank, 10)],
        ["guns"] =
        [
            [Grenadier, MortarTeam, FieldHowitzer],
            tank,
            [Grenadier, FieldHowitzer, RocketTruck, HeavyHowitzer],
            [Rifleman, MortarTeam],
            tank,
            [Grenadier, FieldHowitzer, HeavyHowitzer],
            [Grenadier, MortarTeam, RocketTruck],
            [Grenadier, FieldHowitzer],
            [Rifleman],
            [Grenadier, RocketTruck],
        ],
        ["paratroopers"] = [.. Enumerable.Repeat((int[])[Paratrooper, Commando, AirborneCar], 10)],
        ["taught"] =
        [
            [Rifleman],
            [Grenadier],
            [Paratrooper],
            [LightTank],
        ],
    };

    public readonly record struct Squad(UnitKind Unit, int Level, int Count, Worn[] Kit)
    {
        /// <summary>The squad in the format of journeys.</summary>
        public override string ToString() =>
            string.Join(' ', [$"{Unit.Id} {Level} {Count}", .. Kit.Select(worn => $"{worn.Row}/{worn.Level}")]);
    }

    /// <param name="plan">"newest" has one squad of each kind, starting with the latest.</param>
    /// <param name="kits">The equipment of each kind of unit; by default none.</param>
    public IReadOnlyList<Squad> Gather(int level, string plan, string nation, IReadOnlyDictionary<int, Worn[]>? kits = null) =>
        [
            .. from choice in plan == "newest" ? Newest(level) : Plans[plan].Take(balance.Squads(level))
            let unit = choice.Select(id => balance.Unit(id, nation)).Where(unit => unit.Needs[0] <= level).MaxBy(unit => unit.Needs[0])
                ?? balance.Unit(Rifleman, nation)
            let trained = Math.Max(1, Math.Min(unit.Levels, level - (int)unit.Needs[0]))
            select new Squad(unit, trained, balance.SquadRoom(level) / unit.Size, kits?.GetValueOrDefault(unit.Id) ?? []),
        ];

    IEnumerable<int[]> Newest(int level) =>
        balance
            .Units.Where(unit => unit.Nation == "U" && unit.Needs[0] <= level)
            .OrderByDescending(unit => unit.Needs[0])
            .Take(balance.Squads(level))
            .Select(unit => new[] { unit.Id });
}
