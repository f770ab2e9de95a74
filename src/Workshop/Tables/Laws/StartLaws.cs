using static Foothold.Rules.BuildingId;
using static Foothold.Rules.UnitId;

namespace Foothold.Workshop.Tables;

/// <summary>What the first hour relies on: the tutorial points at fixed places and counts on certain battles.</summary>
static class StartLaws
{
    /// <summary>Where the tutorial lets the player build.</summary>
    static readonly (int Building, int X, int Z)[] reserved = [(IntelligenceOffice, 19, 19), (Watchtower, 5, 32), (GuardPost, 4, 25)];

    public static readonly Law[] All =
    [
        new(
            "the first intelligence mission is nearly free",
            balance =>
                from unit in (int[])[Rifleman, GaldrianRifleman]
                let mission = balance.Rows("SpecSpy").FirstOrDefault(row => row.Whole("s_type") == 1 && row.Whole("id") == unit)
                where
                    mission is null
                    || mission.Whole("spyA_dia") > balance.Book.Finished["Server"]["new_account"].User.FreeGems
                    || mission.Whole("spyA_t") is < 1 or > 3
                    || balance.Units[unit].Needs[0] > 2
                select mission is null
                    ? balance.Units[unit].Row.Fault("the tutorial needs a mission in SpecSpy about this unit")
                    : mission.Fault("a new player must be able to pay it and to see its end")
        ),
        new(
            "the first village stands on free ground",
            balance =>
            {
                var start = balance.Book.Finished["Server"]["new_account"];
                var row = balance.Rows("Server")[0];
                var things = start.Obstacles.Select(thing => (thing["id"].Int, thing["x"].Int, thing["z"].Int));
                var buildings =
                    from building in start.Buildings
                    where balance.Buildings[building.BuildingType].Kind is not ("BAR" or "SYD")
                    select (building.BuildingType, building.CellX, building.CellZ);
                return
                [
                    .. Clashes(balance, [.. buildings, .. things, .. reserved]).Select(row.Fault),
                    .. Law.Unless(start.Obstacles.Count is >= 25 and <= 40, row, "25 to 40 trees and rocks keep a new player busy"),
                ];
            }
        ),
        new(
            "the first battles go as the tutorial tells them",
            balance =>
            {
                var row = balance.Rows("Server")[0];
                return StageFaults(balance).Concat(IntroFaults(balance)).Concat(TroopFaults(balance)).Select(row.Fault);
            }
        ),
    ];

    /// <summary>Buildings that share a cell or leave the field.</summary>
    static IEnumerable<string> Clashes(BalanceModel balance, IEnumerable<(int Id, int X, int Z)> buildings)
    {
        var taken = new HashSet<(int, int)>();
        foreach (var (id, x, z) in buildings)
            if (
                balance
                    .Buildings[id]
                    .Covered(x, z)
                    .Count(cell => cell.X is < 0 or >= Footprint.Field || cell.Z is < 0 or >= Footprint.Field || !taken.Add(cell)) > 0
            )
                yield return $"building {id} at {x} {z} has no free ground";
    }

    static IEnumerable<string> FieldFaults(BalanceModel balance, Json buildings) =>
        [
            .. Clashes(balance, buildings.Select(one => (one.BuildingType, one.CellX, one.CellZ))),
            .. buildings
                .Where(one => one.Level > balance.Buildings[one.BuildingType].Levels)
                .Select(one => $"building {one.BuildingType} has no level {one.Level}"),
        ];

    static IEnumerable<string> StageFaults(BalanceModel balance)
    {
        var stage = balance.Book.Finished["Server"]["stages"]["1001"];
        if (!balance.Book.Bases.TryGetValue(stage["plan"].Text, out var plan))
            yield break;
        (int Id, int X, int Z)[] places = [.. plan.Filled(balance, stage["buildings"]).Select(place => (place.Building, place.X, place.Z))];
        var mines = places.Where(place => balance.Buildings[place.Id].Kind == "MIN").ToArray();
        if (places.Count(place => place.Id == MortarPit) != 1)
            yield return "stage 1001 must have one mortar pit: its fall goes on with the story";
        if (
            mines.Any(mine => mine.X < 24)
            || !mines.Any(mine => mine is { X: 26, Z: 24 })
            || mines.Count(mine => mine is { X: >= 36 and <= 38, Z: >= 22 and <= 26 }) < 2
        )
            yield return "the mines of stage 1001 must lie on the tank's way, one at 26 24";
        if (!places.Any(place => place.Id == WireAlongZ && Math.Abs(place.X - 44) < 2))
            yield return "stage 1001 must have barbed wire near 44 24";
        foreach (var nation in (string[])["U", "G"])
        {
            // The tower on the beach must survive the first two squads, so that both are lost
            var tower = balance.Buildings[Watchtower];
            var left = tower.Health[0];
            foreach (var unit in (UnitKind[])[balance.Unit(Rifleman, nation), balance.Unit(Grenadier, nation)])
            {
                var count = balance.SquadRoom(2) / unit.Size;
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

    static IEnumerable<string> IntroFaults(BalanceModel balance)
    {
        var buildings = Json.Parse(balance.Book.Finished["TutorialMap"]["village_json"].Text).Buildings;
        int Count(int id) => buildings.Count(one => one.BuildingType == id);
        if ((Count(Watchtower), Count(Howitzer), Count(RadarStation)) != (1, 2, 1))
            yield return "the very first battle needs one watchtower, two howitzers and a radar station";
        foreach (var fault in FieldFaults(balance, buildings))
            yield return fault;
    }

    static IEnumerable<string> TroopFaults(BalanceModel balance)
    {
        var troops = balance.Book.Finished["tutorial_stage_json"];
        foreach (
            var (nation, soldier, jumper, tanks, fighter) in ((string, int, int, int[], string)[])
                [
                    ("U", Rifleman, Paratrooper, [MediumTank, TankHunter, HeavyTank], "F4U"),
                    ("G", GaldrianRifleman, GaldrianParatrooper, [GaldrianLightTank, GaldrianTankHunter, GaldrianHeavyTank], "BF109"),
                ]
        )
        {
            var own = troops[$"myUnit_{nation}"];
            if (
                !own.Select(squad => squad.GarrisonType).SequenceEqual([soldier, soldier, soldier, jumper, jumper, .. tanks])
                || own.Where(squad => squad.GarrisonType == soldier).Sum(squad => squad.GarrisonSize) <= 20
            )
                yield return $"nation {nation}: the squads of the very first battle aren't those that its story lands";
            if (own.Concat(troops[$"enemyUnit_{nation}"]).Any(squad => squad.ActionLevel > balance.Units[squad.GarrisonType].Levels))
                yield return $"nation {nation}: a unit of the very first battle has a level that doesn't exist";
            var skills = troops[$"shipArrange_{nation}"].Select(ship => ship["slot_1"].Text).ToHashSet();
            if (troops[$"shipArrange_{nation}"].Count != 4 || !skills.IsSupersetOf([fighter, "DTF", "HEAL", "IPG"]))
                yield return $"nation {nation}: the first fleet must have four ships with {fighter}, DTF, HEAL and IPG";
        }
    }
}
