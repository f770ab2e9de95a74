namespace Foothold.Client;

/// <summary>Sample buildings, for windows that are shown alone.</summary>
public sealed partial class Building
{
    const int SampleLevel = 5;

    /// <summary>Returns a building that the player owns but that is on no field.</summary>
    internal static Building Sample(SpecBuilding.exType kind)
    {
        if (UserData.instance!.GetExTypeBuildingSc(kind) is { } known)
            return known;
        var row = SpecBuilding.GetSpec(kind)!;
        var record = Json.NewObject();
        record.UniqueId = -(int)kind;
        record.BuildingType = row.id;
        record.Level = SampleLevel;
        UserData.instance.data!.Buildings.Add(record);
        var building = new SceneObject(row.name ?? "Building") { Active = false }.Add<Building>(one =>
        {
            one.specBldInfo = row;
            one.infoJson = record;
            one.uniqueId = -(int)kind;
            one.specId = row.id;
            one.level = SampleLevel;
        });
        bldList.Add(building);
        return building;
    }
}
