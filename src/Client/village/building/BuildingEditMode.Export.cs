namespace Foothold.Client;

/// <summary>For developers: villages as files.</summary>
public sealed partial class BuildingEditMode
{
    const string Folder = "Villages";

    /// <summary>What a building is busy with, and where its record says so.</summary>
    static readonly Dictionary<int, (string Flag, (string Name, string Field)[] Facts)> works = new()
    {
        [ActState.Research] = (
            "underResearching",
            [
                ("researchStartTime", "act_start"),
                ("researchEndTime", "act_end"),
                ("researchTargetUnitID", "act_spec_id"),
                ("researchTargetLevel", "act_lv"),
            ]
        ),
        [ActState.Training] = (
            "underMaking",
            [
                ("toMakeUnitCount", "act_cnt"),
                ("costTimePerUnit", "cost_time_unit"),
                ("totalStartTime", "act_start"),
                ("totalEndTime", "act_end"),
            ]
        ),
        [ActState.Ship] = (
            "underShipMaking",
            [("targetShipId", "act_spec_id"), ("makeStartTime", "act_start"), ("makeEndTime", "act_end")]
        ),
    };

    public static string GetVillageDataRoot() => World.Current.Data.Place(Folder, "x")[..^1];

    /// <summary>A village's name is part of a file's: it may not lead anywhere else.</summary>
    static string FileOf(string villageName) =>
        villageName.Length > 0 && villageName.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_')
            ? World.Current.Data.Place(Folder, $"Village_{villageName}.json")
            : throw new ArgumentException($"A village can't be called {villageName}.");

    public string ReadVilllageFromDocument(string villageName) => File.ReadAllText(FileOf(villageName));

    public static void WriteVillageToDocument(string villageName, string villageData) =>
        World.Current.Data.Write(FileOf(villageName), System.Text.Encoding.UTF8.GetBytes(villageData));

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
        village["buildings"] = Json.NewArray(
            Building.bldList.Where(building => building.isInstalled).Select(building => Describe(building, room))
        );
        for (var i = 0; i < room.Length; i++)
        {
            if (room[i] == Res.maxCapacity[i])
                continue;
            Res.maxCapacity[i] = room[i];
            resChanged = true;
        }
        var army = VillageUnitStats.instance!;
        var tech = Json.NewObject();
        var fleet = Json.NewObject();
        tech["techUnitLevel"] = TFUtil.ParseToJSONArray(army.techUnitLevel);
        fleet["shipLevels"] = TFUtil.ParseToJSONArray(army.myShips.Select(ship => ship.shipLevel).ToArray());
        fleet["shipPlaceIndex"] = TFUtil.ParseToJSONArray(army.shipPlaceIndex);
        village["techData"] = tech;
        village["shipData"] = fleet;
        return village;
    }

    static Json Describe(Building building, float[] room)
    {
        var one = Json.NewObject();
        one["uniqueId"] = building.uniqueId;
        one["id"] = building.specId;
        one["pickingType"] = (int)building.pickingType;
        one["level"] = building.level;
        (one["posX"], one["posZ"]) = (building.gridPosX, building.gridPosZ);
        if (building.pickingType != Building.PickingType.Building || building.specBldInfo is not { } row || building.level < 1)
            return one;
        int[][] capacities = [row.capacityGold, row.capacityIron, row.capacityGas, row.capacityTitanium];
        for (var i = 0; i < room.Length; i++)
            room[i] += capacities[i].ElementAtOrDefault(building.level - 1);
        DescribeWork(one, row, building.infoJson!);
        return one;
    }

    static void DescribeWork(Json one, SpecBuilding.Info row, Json record)
    {
        if (row.ex_type == SpecBuilding.exType.RES)
        {
            one["lastUpdateResTime"] = record["res_upd_time"];
            one["holdingRes"] = record["res_hold"];
        }
        if (row.ex_type is SpecBuilding.exType.BAR or SpecBuilding.exType.AIR)
        {
            one["holdingUnits"] = record["holding_units"];
            one["targetUnitID"] = record["holding_unit_id"];
        }
        if (!works.TryGetValue(record["act_state"].Int, out var work))
            return;
        one[work.Flag] = true;
        foreach (var (name, field) in work.Facts)
            one[name] = record[field];
        if (work.Flag == "underMaking")
            one["segmentTimes"] = TFUtil.ParseToJSONArray(
                Enumerable
                    .Range(1, record["act_cnt"].Int)
                    .Select(unit => record["act_start"].Double + unit * record["cost_time_unit"].Double)
                    .ToArray()
            );
    }
}
