using System.Collections.Frozen;

namespace Foothold.Client;

/// <summary>For developers: saves villages as files.</summary>
public sealed partial class BuildingEditMode
{
    const string Folder = "Villages";

    /// <summary>The flag that marks each kind of work in the file, and the fields copied from the building's record.</summary>
    static readonly FrozenDictionary<int, (string Flag, (string Name, string Field)[] Facts)> works = new Dictionary<
        int,
        (string Flag, (string Name, string Field)[] Facts)
    >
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
    }.ToFrozenDictionary();

    /// <summary>
    /// Returns the path of a village's file. The village's name becomes part of it, so it must not lead anywhere else.
    /// </summary>
    static string FileOf(string villageName) =>
        villageName.Length > 0 && villageName.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_')
            ? World.Current.Data.PathTo(Folder, $"Village_{villageName}.json")
            : throw new ArgumentException($"{villageName} isn't a valid village name.");

    public static void WriteVillageToDocument(string villageName, string villageData) =>
        World.Current.Data.Write(FileOf(villageName), System.Text.Encoding.UTF8.GetBytes(villageData));

    /// <param name="resChanged">Whether the size of the stores didn't match the buildings.</param>
    public static Json GetCurrentVillageAsJson(out bool resChanged)
    {
        resChanged = false;
        var village = Json.NewObject();
        if (!instance.Exists())
        {
            Log.Warning("게임 시작 후 실행해주세요.");
            return village;
        }
        var buildings = Building.bldList.FindAll(building => building.isInstalled);
        village["resources"] = Json.NewArray(Res.resource.Select(amount => (Json)amount));
        village["buildings"] = Json.NewArray(buildings.Select(Describe));
        for (var type = 0; type < Res.maxCapacity.Length; type++)
        {
            var room = buildings.Sum(building => building.specBldInfo?.Capacity(building.level)[type] ?? 0);
            if (room == Res.maxCapacity[type])
                continue;
            Res.maxCapacity[type] = room;
            resChanged = true;
        }
        var army = VillageUnitStats.instance!;
        var tech = Json.NewObject();
        tech["techUnitLevel"] = TFUtil.ParseToJSONArray(army.techUnitLevel);
        village["techData"] = tech;
        var fleet = Json.NewObject();
        fleet["shipLevels"] = TFUtil.ParseToJSONArray(army.myShips.Select(ship => ship.shipLevel).ToArray());
        fleet["shipPlaceIndex"] = TFUtil.ParseToJSONArray(army.shipPlaceIndex);
        village["shipData"] = fleet;
        return village;
    }

    static Json Describe(Building building)
    {
        var one = Json.NewObject();
        one["uniqueId"] = building.uniqueId;
        one["id"] = building.specId;
        one["pickingType"] = (int)building.pickingType;
        one["level"] = building.level;
        one["posX"] = building.gridPosX;
        one["posZ"] = building.gridPosZ;
        if (building.specBldInfo is { } row && building.level > 0)
            DescribeWork(one, row, building.infoJson!);
        return one;
    }

    static void DescribeWork(Json one, SpecBuilding.Info row, Json record)
    {
        if (row.ex_type == SpecBuilding.exType.RES)
        {
            one["lastUpdateResTime"] = record.LastUpdate;
            one["holdingRes"] = record.StoredAmount;
        }
        if (row.ex_type is SpecBuilding.exType.BAR or SpecBuilding.exType.AIR)
        {
            one["holdingUnits"] = record.GarrisonSize;
            one["targetUnitID"] = record.GarrisonType;
        }
        if (!works.TryGetValue(record.ActionState, out var work))
            return;
        one[work.Flag] = true;
        foreach (var (name, field) in work.Facts)
            one[name] = record[field];
        if (work.Flag == "underMaking")
            one["segmentTimes"] = TFUtil.ParseToJSONArray(
                Enumerable.Range(1, record.ActionCount).Select(unit => record.ActionStart + unit * record.SecondsPerUnit).ToArray()
            );
    }
}
