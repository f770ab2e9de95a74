namespace Foothold.Workshop.Tables;

static class PriceLaws
{
    /// <summary>999 titanium cost 19 gems, and a thousand cost one.</summary>
    const int MinTitanium = 1000;

    public static readonly Law[] All =
    [
        new(
            "every price fits into the stores of its level",
            balance =>
                from price in Prices(balance)
                let stores = balance.FullStore(price.Centre, 1)
                where price.Amounts.Zip(stores).Any(one => one.First > one.Second)
                select price.Row.Fault(
                    $"{price.What} costs {string.Join('/', price.Amounts)}, and the stores of command centre {price.Centre} hold {string.Join('/', stores)}"
                )
        ),
        new(
            "titanium is paid by the thousand",
            balance =>
                from price in Prices(balance)
                where price.Amounts[3] is > 0 and < MinTitanium
                select price.Row.Fault($"{price.What} costs {price.Amounts[3]} titanium")
        ),
        new(
            "every level of the command centre brings something new",
            balance =>
                from centre in Enumerable.Range(2, BalanceModel.MaxLevel - 1)
                where
                    !balance.Buildings.Any(building =>
                        building.Reference is [BuildingId.CommandCentre, ..] && building.Allowed[centre - 1] > building.Allowed[centre - 2]
                    ) && !balance.Units.Any(unit => (int)unit.Needs[0] == centre)
                select balance.Buildings[BuildingId.CommandCentre].Row.Fault($"level {centre} allows nothing new")
        ),
    ];

    /// <summary>Every price in the game, with the command centre of the players who pay it.</summary>
    static IEnumerable<(Row Row, string What, int Centre, int[] Amounts)> Prices(BalanceModel balance)
    {
        foreach (var building in balance.Buildings.Where(building => building.Kind is not ("" or "RMO" or "PEB")))
            for (var level = 1; level <= building.Levels; level++)
                yield return (building.Row, $"level {level}", Math.Max(1, balance.RequiredCentre(building, level)), building.Price(level));
        foreach (var unit in balance.Units)
            for (var level = 0; level < unit.Levels; level++)
                yield return (unit.Row, $"level {level + 1}", (int)unit.Needs[level], [(int)unit.Research[level], 0, 0, 0]);
        foreach (var ship in balance.Ships)
            for (var level = 0; level < ship.Whole("levelLimit"); level++)
                yield return (
                    ship,
                    $"level {level + 1}",
                    (int)balance.Buildings[BuildingId.NavalBase].ReferenceLevels[(int)ship.Numbers("maxLv")[level] - 1],
                    BalanceModel.PriceOf(ship, level)
                );
        for (var level = 2; level <= BalanceModel.MaxLevel; level++)
            yield return (
                balance.Row("SpecVars", $"unit_capa_{level}"),
                "room for the army",
                level,
                [(int)balance.SquadPrice[level - 1], 0, 0, 0]
            );
    }
}
