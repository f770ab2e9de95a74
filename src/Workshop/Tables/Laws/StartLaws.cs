namespace Foothold.Workshop.Tables;

/// <summary>What the first hour relies on: its steps point to fixed places and count on certain fights.</summary>
static class StartLaws
{
    /// <summary>Where the tutorial lets the player build.</summary>
    static readonly (int Building, int X, int Z)[] reserved = [(11, 19, 19), (25, 5, 32), (45, 4, 25)];

    public static readonly Law[] All =
    [
        new(
            "the first intelligence mission is nearly free",
            realm =>
                from unit in (int[])[0, 25]
                let mission = realm.Rows("SpecSpy").First(row => row.Whole("s_type") == 1 && row.Whole("id") == unit)
                where
                    mission.Whole("spyA_dia") > realm.Book.Finished["Server"]["new_account"]["user"]["cash_free"].Int
                    || mission.Whole("spyA_t") is < 1 or > 3
                    || realm.Units[unit].Needs[0] > 2
                select mission.Fault("a new player must be able to pay it and to see its end")
        ),
        new(
            "the first village stands on free ground",
            realm =>
            {
                var start = realm.Book.Finished["Server"]["new_account"];
                var row = realm.Rows("Server")[0];
                var things = start["user_vill_obj"].Select(thing => (thing["id"].Int, thing["x"].Int, thing["z"].Int));
                var houses =
                    from house in start["building"]
                    where realm.Buildings[house["spec_bld_id"].Int].Kind is not ("BAR" or "SYD")
                    select (house["spec_bld_id"].Int, house["pos_x"].Int, house["pos_z"].Int);
                return
                [
                    .. Clashes(realm, [.. houses, .. things, .. reserved]).Select(row.Fault),
                    .. Law.Unless(start["user_vill_obj"].Count is >= 25 and <= 40, row, "25 to 40 trees and rocks keep a new player busy"),
                ];
            }
        ),
        new(
            "the first battles go as the tutorial tells them",
            realm =>
            {
                var row = realm.Rows("Server")[0];
                return Stage(realm).Concat(Intro(realm)).Concat(Troops(realm)).Select(row.Fault);
            }
        ),
    ];

    /// <summary>Buildings that share a cell or leave the field.</summary>
    static IEnumerable<string> Clashes(Realm realm, IEnumerable<(int Id, int X, int Z)> buildings)
    {
        var taken = new HashSet<(int, int)>();
        foreach (var (id, x, z) in buildings)
            if (
                realm
                    .Buildings[id]
                    .Covered(x, z)
                    .Count(cell => cell.X is < 0 or >= Footprint.Field || cell.Z is < 0 or >= Footprint.Field || !taken.Add(cell)) > 0
            )
                yield return $"building {id} at {x} {z} has no free ground";
    }

    static IEnumerable<string> Field(Realm realm, Json buildings) =>
        [
            .. Clashes(realm, buildings.Select(one => (one["spec_bld_id"].Int, one["pos_x"].Int, one["pos_z"].Int))),
            .. buildings
                .Where(one => one["lv"].Int > realm.Buildings[one["spec_bld_id"].Int].Levels)
                .Select(one => $"building {one["spec_bld_id"].Int} has no level {one["lv"].Int}"),
        ];

    static IEnumerable<string> Stage(Realm realm)
    {
        var stage = realm.Book.Finished["Server"]["stages"]["1001"];
        if (!realm.Book.Bases.TryGetValue(stage["plan"].Text, out var plan))
            yield break;
        (int Id, int X, int Z)[] places = [.. plan.Filled(realm, stage["buildings"]).Select(place => (place.Building, place.X, place.Z))];
        var mines = places.Where(place => realm.Buildings[place.Id].Kind == "MIN").ToArray();
        if (places.Count(place => place.Id == 31) != 1)
            yield return "stage 1001 must have one mortar pit: its fall goes on with the story";
        if (
            mines.Any(mine => mine.X < 24)
            || !mines.Any(mine => mine is { X: 26, Z: 24 })
            || mines.Count(mine => mine is { X: >= 36 and <= 38, Z: >= 22 and <= 26 }) < 2
        )
            yield return "the mines of stage 1001 must lie on the tank's way, one at 26 24";
        if (!places.Any(place => place.Id == 49 && Math.Abs(place.X - 44) < 2))
            yield return "stage 1001 must have barbed wire near 44 24";
        foreach (var nation in (string[])["U", "G"])
        {
            // The tower on the beach must outlive the first two squads, so that both fall
            var tower = realm.Buildings[25];
            var left = tower.Health[0];
            foreach (var unit in (UnitKind[])[realm.Unit(0, nation), realm.Unit(1, nation)])
            {
                var count = realm.SquadRoom(2) / unit.Size;
                left -=
                    unit.Damage[0]
                    * unit.AgainstBuildings
                    * unit.Health[0]
                    / (tower.Damage[0] * tower.AgainstMen)
                    * count
                    * (count + 1)
                    / 2;
            }
            if (left <= 0 || left >= 0.6 * tower.Health[0])
                yield return $"nation {nation}: the tower on the first beach falls too early, or isn't hurt";
        }
    }

    static IEnumerable<string> Intro(Realm realm)
    {
        var buildings = Json.Parse(realm.Book.Finished["TutorialMap"]["village_json"].Text)["building"];
        int Count(int id) => buildings.Count(one => one["spec_bld_id"].Int == id);
        if ((Count(25), Count(32), Count(55)) != (1, 2, 1))
            yield return "the very first battle needs one watchtower, two howitzers and a radar station";
        foreach (var fault in Field(realm, buildings))
            yield return fault;
    }

    static IEnumerable<string> Troops(Realm realm)
    {
        var troops = realm.Book.Finished["tutorial_stage_json"];
        foreach (
            var (nation, soldier, jumper, tanks, fighter) in ((string, int, int, int[], string)[])
                [("U", 0, 3, [13, 16, 18], "F4U"), ("G", 25, 28, [36, 41, 44], "BF109")]
        )
        {
            var own = troops[$"myUnit_{nation}"];
            if (
                !own.Select(squad => squad["holding_unit_id"].Int).SequenceEqual([soldier, soldier, soldier, jumper, jumper, .. tanks])
                || own.Where(squad => squad["holding_unit_id"].Int == soldier).Sum(squad => squad["holding_units"].Int) <= 20
            )
                yield return $"nation {nation}: the squads of the very first battle aren't those that its story lands";
            if (
                own.Concat(troops[$"enemyUnit_{nation}"])
                    .Any(squad => squad["act_lv"].Int > realm.Units[squad["holding_unit_id"].Int].Levels)
            )
                yield return $"nation {nation}: a unit of the very first battle has a level that doesn't exist";
            var skills = troops[$"shipArrange_{nation}"].Select(ship => ship["slot_1"].Text).ToHashSet();
            if (troops[$"shipArrange_{nation}"].Count != 4 || !skills.IsSupersetOf([fighter, "DTF", "HEAL", "IPG"]))
                yield return $"nation {nation}: the first fleet must have four ships with {fighter}, DTF, HEAL and IPG";
        }
    }
}
