namespace Foothold.Client;

/// <summary>For developers: villages as files.</summary>
public sealed partial class BuildingEditMode
{
    const string Folder = "Villages";

    public static string GetVillageDataRoot() => World.Current.Data.Place(Folder, "x")[..^1];

    /// <summary>A village's name is part of a file's: it may not lead anywhere else.</summary>
    static string FileOf(string villageName) => villageName.Length > 0 && villageName.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_')
        ? World.Current.Data.Place(Folder, $"Village_{villageName}.json") : throw new ArgumentException($"A village can't be called {villageName}.");

    public string ReadVilllageFromDocument(string villageName) => File.ReadAllText(FileOf(villageName));
    public static void WriteVillageToDocument(string villageName, string villageData) => World.Current.Data.Write(FileOf(villageName), System.Text.Encoding.UTF8.GetBytes(villageData));

    public static void DeleteMyVillageData(string villageName)
    {
        File.Delete(FileOf(villageName));
        World.Current.Settings.Clear();
    }

    public static Json GetPVEData(string dataName) => qz_bundlemanager.GetBundleJSONData(dataName) ?? Json.NewObject();

    public static Json GetCurrentVillageAsJson(out bool resChanged)
    {
        resChanged = false;
        var village = Json.NewObject();
        if (!initialized)
        {
            Log.Warning("게임 시작 후 실행해주세요.");
            return village;
        }
        village["resources"] = Json.NewArray(Res.resource.Select(amount => (Json)amount));
        var room = new float[4];
        village["buildings"] = Json.NewArray(Building.bldList.Where(building => building.isInstalled).Select(building => Describe(building, room)));
        for (var i = 0; i < room.Length; i++)
        {
            if (room[i] == Res.maxCapacity[i]) continue;
            Res.maxCapacity[i] = room[i];
            resChanged = true;
        }
        return village;
    }

    static Json Describe(Building building, float[] room)
    {
        var one = Json.NewObject();
        (one["uniqueId"], one["id"], one["pickingType"], one["level"]) = (building.uniqueId, building.specId, (int)building.pickingType, building.level);
        (one["posX"], one["posZ"]) = (building.gridPosX, building.gridPosZ);
        if (building.pickingType != Building.PickingType.Building || building.specBldInfo is not { } row || building.level < 1) return one;
        int[][] capacities = [row.capacityGold, row.capacityIron, row.capacityGas, row.capacityTitanium];
        for (var i = 0; i < room.Length; i++) room[i] += capacities[i].ElementAtOrDefault(building.level - 1);
        if (row.ex_type == SpecBuilding.exType.RES) (one["lastUpdateResTime"], one["holdingRes"]) = (building.infoJson!["res_upd_time"], building.infoJson["res_hold"]);
        return one;
    }
}
