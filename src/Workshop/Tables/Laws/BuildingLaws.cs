namespace Foothold.Workshop.Tables;

static class BuildingLaws
{
    /// <summary>The pairs whose button offers a conversion.</summary>
    static readonly int[] convertible = [41, 42, 32, 33, 25, 26, 35, 36, 204, 205, 27, 28, 29, 206, 207, 39, 40, 37, 38, 30];

    public static readonly Law[] All =
    [
        new(
            "every kind of building exists for both nations",
            balance =>
                from kind in Enum.GetNames<BuildingTable.exType>()
                where kind != nameof(BuildingTable.exType.NULL)
                from nation in (string[])["U", "G"]
                where !balance.Of(kind).Any(building => building.BelongsTo(nation))
                select balance.Buildings[BuildingId.CommandCentre].Row.Fault($"nation {nation} has no {kind}")
        ),
        new(
            "buildings that change into each other form one family",
            balance =>
                [
                    .. from building in balance.Buildings
                    from other in building.ConvertsTo
                    where other == building.Id
                    select building.Row.Fault("transformTo leads to the building itself"),
                    .. from building in balance.Buildings
                    from other in building.ConvertsTo
                    where !building.ConvertsTo.Append(building.Id).ToHashSet().SetEquals(balance.Buildings[other].ConvertsTo.Append(other))
                    select building.Row.Fault(
                        $"transformTo leads to {other}, but not back from there: each form must name all others, and \"transformTo  -\" below a row removes them"
                    ),
                    .. from id in convertible
                    where
                        balance.Buildings[id] is var building && (building.ConvertsTo.Length == 0 || building.Row.Text("btn_type") != "DFC")
                    select balance.Buildings[id].Row.Fault("must change into another one"),
                ]
        ),
        new(
            "whatever can be shot at has hit points",
            balance =>
                from one in balance.Buildings.Where(building => building.Row.Get("destructable") is true).Concat<Fighter>(balance.Units)
                where one.Health.Length == 0 || one.Health.Min() < 1
                select one.Row.Fault("it has no hit points")
        ),
        new(
            "every gun can fire",
            balance =>
                from gun in balance.Buildings
                where gun.Row.Get("attackable") is true && gun.Kind != "MIN"
                where gun.MinRange >= gun.MaxRange || gun.Row.Number("atkDelay") <= 0
                select gun.Row.Fault("a gun needs an atkDelay, and an atkMaxRange above its atkMinRange")
        ),
        new(
            "every mine has its effect",
            balance =>
                from mine in balance.Of("MIN")
                where !mine.Row.Has("mineKind")
                select mine.Row.Fault($"a mine needs a mineKind: {string.Join(", ", Enum.GetNames<MineKind>())}")
        ),
        new(
            "nobody may own fewer with a higher command centre, or more than there are places",
            balance =>
                from building in balance.Buildings
                where building.Allowed.Length > 0
                let places = PlacesFor(building.Kind)
                where !building.Allowed.SequenceEqual(building.Allowed.Order()) || building.Allowed[^1] > places
                select building.Row.Fault($"refCount falls, or exceeds the {places} places")
        ),
        new(
            "a command centre needs nothing and holds all four resources",
            balance =>
                from centre in balance.Of("COM")
                where
                    centre.ReferenceLevels.Any(level => level > 0)
                    || centre.Levels != BalanceModel.MaxLevel
                    || Enumerable.Range(1, centre.Levels).Any(level => centre.Capacity(level).Min() < 1)
                select centre.Row.Fault("lacks a level, needs another building or has no room for a resource")
        ),
        new(
            "a producer holds what it produces, and nothing else",
            balance =>
                from mine in balance.Of("RES")
                where
                    Enumerable
                        .Range(1, mine.Levels)
                        .Any(level =>
                            mine.Capacity(level).Select((room, resource) => room > 0 != (resource == mine.Resource)).Any(wrong => wrong)
                        )
                select mine.Row.Fault("has capacity for another resource, or none for its own")
        ),
        new(
            "seven levels of the naval base open four berths",
            balance =>
                balance.Buildings[BuildingId.NavalBase] is var harbour
                    ? Law.Unless(
                        harbour.Levels == 7 && harbour.UnitCapacity.ToHashSet().SetEquals([1, 2, 3, 4]),
                        harbour.Row,
                        "unitCapacity must go from 1 to 4 in seven levels"
                    )
                    : []
        ),
        new(
            "a voyage takes 200 seconds or more",
            balance =>
                from dock in balance.Of("TRD")
                where dock.UnitCapacity.Min() < 200
                select dock.Row.Fault("a voyage in unitCapacity is too short to be seen")
        ),
        new(
            "the last level of the parts factory and of the intelligence office opens something",
            balance =>
                from last in new[]
                {
                    (Kind: "PRT", Level: balance.Rows("SpecParts").Max(part => part.Whole("ref_lv"))),
                    (Kind: "SCB", Level: balance.Rows("SpecSpy").Max(target => target.Whole("spy_lv"))),
                }
                from building in balance.Of(last.Kind)
                where building.Levels != last.Level
                select building.Row.Fault($"has {building.Levels} levels, but the last thing that it opens comes with level {last.Level}")
        ),
        new(
            "everything that is built has something to show",
            balance =>
                from building in balance.Buildings
                where building.Kind is not ("" or "RMO") && !building.Row.Has("info")
                select building.Row.Fault("its panel is empty: info is missing")
        ),
        new(
            "every level needs one that exists",
            balance =>
                from building in balance.Buildings
                where building.Reference.Length > 0 && building.ReferenceLevels.Length > 0
                let limit = balance.LimitOf(building)
                where building.ReferenceLevels.Max() > limit.Levels
                select building.Row.Fault(
                    $"refLv needs level {building.ReferenceLevels.Max()} of building {limit.Id}, which has {limit.Levels}"
                )
        ),
        new(
            "the menu offers nothing that the server would refuse",
            balance =>
                // The menu only checks refCount, the server refLv as well
                from building in balance.Buildings
                where
                    building.Reference.Length > 0
                    && building.Kind != "TRN"
                    && balance.RequiredCentre(building, 1) is > 1 and <= BalanceModel.MaxLevel and var centre
                    && balance.Allowed(building, centre - 1) > 0
                select building.Row.Fault("refCount allows it before refLv does")
        ),
        new(
            "players can get everything they may own",
            balance =>
                from nation in (string[])["U", "G"]
                let menus = balance
                    .Book.Finished["SpecNationShopList"]["listBuilding"][nation]
                    .SelectMany(tab => tab)
                    .Select(cell => cell.Int)
                    .ToHashSet()
                from building in balance.Buildings
                // Everybody begins with a centre and a yard
                where
                    building.Kind is not ("COM" or "BAR")
                    && building.Allowed.Length > 0
                    && building.Allowed[^1] > 0
                    && building.BelongsTo(nation)
                    && !menus.Contains(building.Id)
                let comesByChange = building.ConvertsTo.Any(menus.Contains)
                // A new level lists what can be built then; a converted form of a tower doesn't count as one more
                where !comesByChange || Value.IsTrue(building.Row.Get("transbase"))
                select building.Row.Fault(
                    comesByChange
                        ? $"{nation}: transbase promises it, but others only change into it"
                        : $"{nation}: refCount allows it, but no menu in SpecNationShopList offers it"
                )
        ),
        new(
            "the menus of each nation hold its buildings once, in the order that the tutorial points to",
            balance => ((string[])["U", "G"]).SelectMany(nation => MenuFaults(balance, nation))
        ),
    ];

    /// <summary>How many buildings of a kind have room. On the field, it is as many as anybody could want.</summary>
    static int PlacesFor(string kind)
    {
        if (kind is "COM" or "HAR")
            return 1;
        var outside = Enum.TryParse<BuildingTable.exType>(kind, out var type) ? FixedPlaces.Of(type).Length : 0;
        return outside > 0 ? outside : 99;
    }

    static IEnumerable<string> MenuFaults(BalanceModel balance, string nation)
    {
        var row = balance.Rows("SpecNationShopList")[0];
        int[][] tabs =
        [
            .. balance.Book.Finished["SpecNationShopList"]["listBuilding"][nation].Select(tab => tab.Select(cell => cell.Int).ToArray()),
        ];
        if (balance.Buildings[tabs[1][3]].Kind != "SCB")
            yield return row.Fault($"{nation}: the fourth of the second menu must be the intelligence office");
        if (!tabs[0].Contains(BuildingId.Shipyard) || !tabs[0].Contains(BuildingId.TransportDock))
            yield return row.Fault($"{nation}: shipyard and transport dock belong into the first menu");
        foreach (var (tab, id) in tabs.SelectMany(tab => tab.Select(id => (tab, id))))
            if (
                balance.Buildings[id] is var building
                && (
                    !building.BelongsTo(nation)
                    || tab.Count(other => other == id) > 1
                    || building.Reference is [BuildingId.NavalBase] != (tab == tabs[0])
                )
            )
                yield return row.Fault($"{nation}: building {id} is in the wrong menu, or twice");
    }
}
