using static Foothold.Rules.EquipmentTable;

namespace Foothold.Workshop.Tables;

/// <summary>Players pay for every level, so each must improve something.</summary>
static class LevelLaws
{
    /// <summary>Values of a building that only grow for the better.</summary>
    static readonly string[] buildingValues =
    [
        "damageShot",
        "addDamageTime",
        "capacityGold",
        "capacityIron",
        "capacityGas",
        "capacityTitanium",
        "createGold",
        "createIron",
        "createGas",
        "createTitanium",
    ];

    /// <summary>The largest squad of the smallest soldiers.</summary>
    const int MaxSquad = 30;

    public static readonly Law[] All =
    [
        new(
            "every level improves something",
            balance =>
                [
                    .. balance
                        .Buildings.Where(building => building.Kind is not ("" or "RMO" or "PEB"))
                        .SelectMany(building => Useless(building.Row, building.Levels, ValuesOf(balance, building))),
                    .. balance.Units.SelectMany(unit => Useless(unit.Row, unit.Levels, [unit.Health, unit.Damage])),
                    .. balance.Ships.SelectMany(ship => Useless(ship, ship.Whole("levelLimit"), [ship.Numbers("engergy")])),
                    .. balance
                        .Rows("SpecSkill")
                        .Where(skill => skill.Get("showList") is not false)
                        .SelectMany(skill =>
                            Useless(skill, skill.Whole("maxLevel"), [skill.Numbers("damageShot"), skill.Numbers("duration")])
                        ),
                    .. balance
                        .Rows("SpecEquipParts")
                        .SelectMany(piece => Useless(piece, piece.Whole("maxlv"), [ValuesOf(piece, "A"), ValuesOf(piece, "B")])),
                ]
        ),
        new(
            "a larger transport dock brings more in an hour",
            balance =>
                from dock in balance.Of("TRD")
                let cargo = Enumerable
                    .Range(1, dock.Levels)
                    .Select(level =>
                        balance
                            .Book.Finished["Server"]["voyages"][$"{level}"]
                            .Where(goods => goods["goods"].Text == "PS")
                            .Sum(goods => goods["count"].Int) / dock.UnitCapacity[level - 1]
                    )
                    .ToArray()
                from level in Enumerable.Range(2, dock.Levels - 1)
                where cargo[level - 1] <= cargo[level - 2]
                select dock.Row.Fault($"level {level} brings no more parts in an hour than level {level - 1}: see unitCapacity")
        ),
    ];

    static IEnumerable<string> Useless(Row row, int levels, IEnumerable<double[]> values) =>
        from level in Enumerable.Range(2, Math.Max(0, levels - 1))
        where !values.Any(value => value.Length >= level && value[level - 1] > value[level - 2])
        select row.Fault($"level {level} improves nothing");

    static IEnumerable<double[]> ValuesOf(BalanceModel balance, BuildingKind building)
    {
        foreach (var column in buildingValues)
            yield return building.Row.Numbers(column);
        // Walls only matter where somebody shoots at them
        if (building.Row.Whole("atk_bld") == 1)
            yield return building.Health;
        // For a transport dock, this is the length of a voyage
        yield return building.Kind == "TRD"
            ? [.. balance.Rows("SpecRewardTransport").Select(row => row.Number("cargo"))]
            : building.UnitCapacity;
        // The level of the shipyard decides which ships can be built and improved
        if (building.Kind == "SYD")
            yield return
            [
                .. Enumerable
                    .Range(1, building.Levels)
                    .Select(level => (double)balance.Ships.Sum(ship => ship.Numbers("maxLv").Count(needed => needed <= level))),
            ];
    }

    /// <summary>What a piece of equipment adds at each level. Only whole soldiers count.</summary>
    static double[] ValuesOf(Row piece, string group) =>
        piece.Text($"status_{group}") == nameof(Status.unitSize)
            ? Array.ConvertAll(
                piece.Numbers($"val_status_{group}"),
                more => (double)Enumerable.Range(1, MaxSquad).Sum(squad => EquipmentRules.SquadSize(squad, (float)more))
            )
            : piece.Numbers($"val_status_{group}");
}
