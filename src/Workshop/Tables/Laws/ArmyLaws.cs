namespace Foothold.Workshop.Tables;

static class ArmyLaws
{
    /// <summary>
    /// What a level must cost at least, as a part of the command centre that it belongs to. That command centre also takes other
    /// resources, and days.
    /// </summary>
    const double MinShareOfCentre = 0.5;

    public static readonly Law[] All =
    [
        new(
            "units stand in the order of their numbers",
            balance =>
                balance
                    .Units.Where((unit, place) => unit.Id != place)
                    .Take(1)
                    .Select(unit => unit.Row.Fault("the number before it is missing"))
        ),
        new(
            "the second level has the squads of the tutorial, none closes again, and the highest level opens all",
            balance =>
                from level in Enumerable.Range(1, BalanceModel.MaxLevel)
                let needed = level switch
                {
                    // The tutorial already has riflemen and grenadiers trained there
                    1 => 2,
                    BalanceModel.MaxLevel => UnitTable.MaxSquads,
                    _ => Math.Max(balance.Squads(level - 1), Tutorial.Army("U").Length),
                }
                where balance.Squads(level) < needed || balance.Squads(level) > UnitTable.MaxSquads
                select balance
                    .Row("SpecVars", $"hq_capa_{level}")
                    .Fault($"level {level} has {balance.Squads(level)} squads; it must be {needed} to {UnitTable.MaxSquads}")
        ),
        new(
            "a squad of the second level holds as many as the tutorial counts",
            balance =>
                from one in Tutorial.Army("U").Concat(Tutorial.Army("G"))
                let unit = balance.Units[one.Unit]
                where balance.SquadRoom(2) / unit.Size != one.Count
                select unit.Row.Fault($"the tutorial counts {one.Count} in a squad, and {balance.SquadRoom(2) / unit.Size} fit")
        ),
        new(
            "every unit fits into the first squad",
            balance =>
                from unit in balance.Units
                where unit.Size < 1 || unit.Size > balance.SquadRoom(1)
                select unit.Row.Fault($"takes {unit.Size} of {balance.SquadRoom(1)} places")
        ),
        new(
            "units cost one or two parts, reach farther than their least range and need no level that doesn't exist",
            balance => from unit in balance.Units from fault in Faults(balance, unit) select unit.Row.Fault(fault)
        ),
        new(
            "soldiers can't run ahead of their command centre for little gold",
            balance =>
                from unit in balance.Units
                from level in Enumerable.Range(1, unit.Levels - 1)
                let centre = balance.Buildings[BuildingId.CommandCentre].Price((int)unit.Needs[level])[0]
                let price = unit.Research[level] + PriceOfParts(balance, unit, level)
                where price < MinShareOfCentre * centre
                select unit.Row.Fault(
                    $"level {level + 1} costs {price:0} gold with all its parts, and its command centre {centre}: make it at least {MinShareOfCentre:0%}, with \"partSeconds\" in balance.txt"
                )
        ),
        new(
            "second weapons have as many levels as their unit",
            balance =>
                from weapon in balance.Rows("SpecUnitSubWeapon")
                let levels = balance.Rows("SpecUnitSubWeaponLevel").Count(row => row.Whole("id") == weapon.Whole("id"))
                where levels != balance.Units[weapon.Whole("unit_id")].Levels
                select weapon.Fault($"has {levels} levels, and its unit {balance.Units[weapon.Whole("unit_id")].Levels}")
        ),
    ];

    /// <summary>The gold for which the shop sells all parts that a unit takes for its step from this level.</summary>
    static double PriceOfParts(BalanceModel balance, UnitKind unit, int level) =>
        unit
            .Parts.Index()
            .Sum(part =>
                unit.Row.Numbers($"p_cnt{part.Index + 1}")[level]
                * balance
                    .Rows("SpecStoreItems")
                    .Where(item => item.Text("item") == new Goods(GoodsKind.Parts, part.Item).Code && item.Text("pay_type") == "gold")
                    .Min(item => item.Number("price") / item.Whole("count"))
            );

    static IEnumerable<string> Faults(BalanceModel balance, UnitKind unit)
    {
        if (unit.Parts.Length is not (1 or 2))
            yield return $"partsId has {unit.Parts.Length} parts; one or two are needed";
        if (unit.MinRange >= unit.MaxRange)
            yield return "atkMaxRange must be above atkMinRange";
        if (unit.Row.Number("attackDelay") <= 0)
            yield return "it needs an attackDelay";
        if (!unit.Needs.SequenceEqual(unit.Needs.Order()) || unit.Needs[0] < 1 || unit.Needs[^1] > BalanceModel.MaxLevel)
            yield return $"techBuildingLv must rise from 1 or more to at most {BalanceModel.MaxLevel}";
        if (unit.Row.Ids("trainbd_id").Any(id => balance.Buildings[id].Kind is not ("DUB" or "BAR" or "TRN")))
            yield return "trainbd_id isn't a building that holds units";
    }
}
