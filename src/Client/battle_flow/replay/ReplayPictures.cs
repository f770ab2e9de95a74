namespace Foothold.Client;

/// <summary>
/// The units, ships and buildings in a replay, and the nations of both sides. If the file doesn't name the nations, they are
/// recognised by their units.
/// </summary>
static class ReplayPictures
{
    /// <summary>Loads the pictures of everything in the replay before that is shown.</summary>
    public static void Prepare(List<DemoRecord> records, Json battle, bool attackerIsPlayer)
    {
        var rows = SpecBuilding.GetAllSpecs().Where(row => row.prefabId is { Length: > 0 }).ToLookup(row => row.prefabId!);
        var units = SpecUnit.GetAllSpecs().Where(row => row.prefabId is { Length: > 0 }).ToLookup(row => row.prefabId!);
        var buildings = new HashSet<(SpecBuilding.Info, int)>();
        var people = new HashSet<SpecUnit.Info>();
        var ships = new HashSet<SpecShip.Info>();
        var defenderNation = KnownNation(battle["defender_nation"].Text);
        var attackerNation = KnownNation(battle["attacker_nation"].Text);
        foreach (var record in records)
            switch (record.recordType)
            {
                case RecordType.GEN_BUILDING when rows[record.prefabId!].FirstOrDefault() is { } row:
                    buildings.Add((row, int.TryParse(record.extraData, out var level) ? level : 1));
                    defenderNation ??= KnownNation(row.nation);
                    break;
                case RecordType.GEN_SHIP when ShipOf(record.prefabId!) is { } ship:
                    ships.Add(ship);
                    attackerNation ??= KnownNation(ship.nation);
                    break;
                case RecordType.GEN_UNIT when units[record.prefabId!].FirstOrDefault() is { } unit:
                    people.Add(unit);
                    if (UnitBirth.Read(record.extraData).IsGuard)
                        defenderNation ??= KnownNation(unit.nation);
                    else
                        attackerNation ??= KnownNation(unit.nation);
                    break;
            }
        var (attacker, defender) = attackerIsPlayer ? (Nations.Own, Nations.Other) : (Nations.Other, Nations.Own);
        FieldScene.Prepare(defenderNation ?? defender, attackerNation ?? attacker, buildings, people, ships);
    }

    static string? KnownNation(string? nation) => nation is "G" or "U" ? nation : null;

    /// <summary>Finds the row of a ship by the path of its template.</summary>
    public static SpecShip.Info? ShipOf(string path) =>
        Array.Find(SpecShip.GetAllSpecs(), row => path.StartsWith($"Ship/Ship{row.id:D2}_", StringComparison.Ordinal));
}
