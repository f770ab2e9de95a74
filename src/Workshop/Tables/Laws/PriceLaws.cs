namespace Foothold.Workshop.Tables;

static class PriceLaws
{
    /// <summary>999 titanium cost 19 gems, and a thousand cost one.</summary>
    const int LeastTitanium = 1000;

    public static readonly Law[] All =
    [
        new(
            "every price fits into the stores of its level",
            realm =>
                from price in Prices(realm)
                let stores = realm.FullStore(price.Centre, 1)
                where price.Amounts.Zip(stores).Any(one => one.First > one.Second)
                select price.Row.Fault(
                    $"{price.What} costs {string.Join('/', price.Amounts)}, and the stores of command centre {price.Centre} hold {string.Join('/', stores)}"
                )
        ),
        new(
            "titanium is paid by the thousand",
            realm =>
                from price in Prices(realm)
                where price.Amounts[3] is > 0 and < LeastTitanium
                select price.Row.Fault($"{price.What} costs {price.Amounts[3]} titanium")
        ),
        new(
            "every level of the command centre brings something new",
            realm =>
                from centre in Enumerable.Range(2, Realm.Highest - 1)
                where
                    !realm.Buildings.Any(building =>
                        building.Reference is [Realm.Centre, ..] && building.Allowed[centre - 1] > building.Allowed[centre - 2]
                    ) && !realm.Units.Any(unit => (int)unit.Needs[0] == centre)
                select realm.Buildings[Realm.Centre].Row.Fault($"level {centre} allows nothing new")
        ),
    ];

    /// <summary>Every price in the game, with the command centre of whoever pays it.</summary>
    static IEnumerable<(Row Row, string What, int Centre, int[] Amounts)> Prices(Realm realm)
    {
        foreach (var building in realm.Buildings.Where(building => building.Kind is not ("" or "RMO" or "PEB")))
            for (var level = 1; level <= building.Levels; level++)
                yield return (building.Row, $"level {level}", Math.Max(1, realm.Needs(building, level)), building.Price(level));
        foreach (var unit in realm.Units)
            for (var level = 0; level < unit.Levels; level++)
                yield return (unit.Row, $"level {level + 1}", (int)unit.Needs[level], [(int)unit.Research[level], 0, 0, 0]);
        foreach (var ship in realm.Ships)
            for (var level = 0; level < ship.Whole("levelLimit"); level++)
                yield return (
                    ship,
                    $"level {level + 1}",
                    (int)realm.Buildings[Realm.Harbour].ReferenceLevels[(int)ship.Numbers("maxLv")[level] - 1],
                    Realm.PriceOf(ship, level)
                );
        for (var level = 2; level <= Realm.Highest; level++)
            yield return (
                realm.Row("SpecVars", $"unit_capa_{level}"),
                "room for the army",
                level,
                [(int)realm.SquadPrice[level - 1], 0, 0, 0]
            );
    }
}
