namespace Foothold.Client;

/// <summary>Squads that buildings hold: barracks send theirs over the sea, hangars by air.</summary>
public sealed partial class VillageUnitStats
{
    public readonly List<UnitHolder> myBoatUnits = [];
    public readonly List<UnitHolder> myFallUnits = [];

    /// <summary>The squad of a building. Null when it is of a kind that holds none.</summary>
    public UnitHolder? GetOrCreateHolder(int buildingSpecId, int uniqueIdBuilding)
    {
        var kind = SpecBuilding.GetSpec(buildingSpecId).ex_type;
        if (kind is not (SpecBuilding.exType.BAR or SpecBuilding.exType.TRN))
        {
            Log.Error($"Building {buildingSpecId} holds no squad");
            return null;
        }
        var isAir = kind == SpecBuilding.exType.TRN;
        var squads = isAir ? myFallUnits : myBoatUnits;
        if (squads.Find(squad => squad.uniqueIdBuilding == uniqueIdBuilding) is { } known)
            return known;
        var made = new UnitHolder
        {
            buildingSpecId = buildingSpecId,
            uniqueIdBuilding = uniqueIdBuilding,
            isAirdrop = isAir,
        };
        squads.Add(made);
        return made;
    }

    public static void AddUnitCount(UnitHolder holder, int amount) => holder.count += amount;

    public static void MinusUnitCount(UnitHolder holder, int amount) => holder.count -= amount;

    public static void SetUnitCount(UnitHolder holder, int amount) => holder.count = amount;

    /// <summary>Somebody is still to come: called or not, on a boat or below a parachute.</summary>
    public static bool HasUnitsToDrop() => DropUnitButton.allUnitList.Exists(squad => squad.IsComing);
}
