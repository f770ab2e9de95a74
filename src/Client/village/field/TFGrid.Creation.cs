namespace Foothold.Client;

/// <summary>Turns a record into an object on the field.</summary>
public sealed partial class TFGrid
{
    /// <summary>Creates the building from its record, which is of a different kind for trees, rocks and rubble.</summary>
    public void CreateBuilding(Json info, bool isTree)
    {
        if (gridMyVill ? isVillageSetting : info.Level == 0)
            return;
        if (isTree)
        {
            info.CellX = info["x"].Int;
            info.CellZ = info["z"].Int;
            info.BuildingType = info["id"].Int;
        }
        CreateBuilding(info);
    }

    public Building? CreateBuilding(Json info)
    {
        var specId = info.BuildingType;
        // One bad row must not lock the player out of the village
        if (UserData.RowOf(specId) is null || GetBuildingPrefab(specId) is not { } template)
            return null;
        var copy = template.Make(HolderOf(template.Name));
        if (copy.Get<Building>() is not { } building)
        {
            Log.Error(copy.Name + "에 Building 콤포넌트가 없습니다.");
            return null;
        }
        if (info["pickingType"].Int == 0)
            building.Setting(info);
        return building;
    }

    /// <summary>Returns the parent that all objects of one kind share.</summary>
    SceneObject HolderOf(string kind)
    {
        if (!m_testDict.TryGetValue(kind, out var holder) || !holder.Exists())
            m_testDict[kind] = holder = new(kind);
        return holder;
    }

    public static Template? GetBuildingPrefab(int specId)
    {
        if (!CacheBldRes.TryGetValue(specId, out var template))
            CacheBldRes[specId] = template = qz_bundlemanager.GetSafePrefab($"Building/{SpecBuilding.GetSpec(specId).prefabId}");
        if (template is null)
            Log.Error($"Building {specId} has no template");
        return template;
    }

    public static Template? GetUnitPrefab(int specId)
    {
        if (!CacheUnitRes.TryGetValue(specId, out var template))
        {
            template = qz_bundlemanager.GetSafePrefab($"Unit/UnitPrefab{specId:D2}");
            if (template is null)
                return null;
            CacheUnitRes[specId] = template;
        }
        return template;
    }

    public static void UnloadUnusedUnitPrefab()
    {
        var counts = unitStats!.RefreshTotalUnitCountFromAllBuilding();
        for (var specUnitId = 0; specUnitId < counts.Length; specUnitId++)
            if (counts[specUnitId] < 1 && CacheUnitRes.Remove(specUnitId))
                Log.Debug($"REMOVE FROM UNIT CACHE. specUnitId: {specUnitId}");
    }
}
