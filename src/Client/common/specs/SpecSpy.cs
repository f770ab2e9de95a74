namespace Foothold.Client;

public static partial class SpecSpy
{
    public sealed class Info(Json row) : SpyRow(row);

    /// <summary>Missions in the order in which units and ships are listed.</summary>
    sealed record Missions(Info[] Units, Info[] Ships);

    static readonly SpecTable<Missions> table = new(
        "SpecSpy",
        json =>
            new(
                Pick(json["1"], SpecUnit.GetAllSpecs().Select(unit => unit.id)),
                Pick(json["2"], SpecShip.GetAllSpecs().Select(ship => ship.id))
            )
    );

    static Info[] Pick(Json entries, IEnumerable<int> ids) => [.. ids.Where(id => entries[id].Exists).Select(id => new Info(entries[id]))];

    internal static void Forget() => table.Forget();

    public static Info[] GetSpecSpyUnit() => table.Content.Units;

    public static Info[] GetSpecSpyShip() => table.Content.Ships;

    public static Info GetSpec(int id, bool requestShip)
    {
        var missions = requestShip ? GetSpecSpyShip() : GetSpecSpyUnit();
        return Array.Find(missions, mission => mission.id == id) ?? missions[0];
    }
}
