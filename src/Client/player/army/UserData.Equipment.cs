namespace Foothold.Client;

/// <summary>Equipment, and what it adds to a building.</summary>
public sealed partial class UserData
{
    /// <summary>The stats that count for buildings, in the order used by their records.</summary>
    static readonly SpecEquipParts.Status[] buildingStats =
    [
        SpecEquipParts.Status.def,
        SpecEquipParts.Status.toAC,
        SpecEquipParts.Status.toMan,
        SpecEquipParts.Status.toTank,
        SpecEquipParts.Status.atkMaxRange,
        SpecEquipParts.Status.damageRange,
        SpecEquipParts.Status.repair,
        SpecEquipParts.Status.increaseoutput,
    ];

    public static Json? GetUserEquipParts(int equip_parts_idx, bool isMyData = true)
    {
        if (!instance.Exists())
        {
            Log.Error("UserData 객체 없음");
            return null;
        }
        if (instance.ShownBase("user_equip_parts", isMyData) is not { } items)
        {
            Log.Warning("PVE에서는 적의 장비 정보가 없다");
            return null;
        }
        var item = items.FirstOrDefault(item => item.ItemId == equip_parts_idx);
        if (item is null)
            Log.Error($"{equip_parts_idx}장비를 UserData에서 찾을 수 없음");
        return item;
    }

    /// <summary>A building's equipment, slot by slot.</summary>
    public static Json GetUserEquipPartsBuilding(int building_id, bool isMyData)
    {
        var found = Json.NewArray();
        if (instance.OrNull() is not { } user)
            return found;
        if (user.ShownBase("user_equip_parts", isMyData) is not { } items)
        {
            Log.Warning("user_equip_parts 정보 없음");
            return found;
        }
        if (user.GetBuildingIndexData(building_id, isMyData) is { } record)
            foreach (var worn in EquipmentNumbers(record))
            foreach (var item in items.Where(item => item.ItemId == worn))
                found.Add(item);
        return found;
    }

    /// <summary>The numbers of the pieces in a building's slots.</summary>
    static IEnumerable<int> EquipmentNumbers(Json building)
    {
        for (var slot = 0; slot < EquipmentRules.Slots; slot++)
            if (building.Has($"eq{slot}") && building[$"eq{slot}"].Int >= 0)
                yield return building[$"eq{slot}"].Int;
    }

    /// <summary>The slot in which a building has a piece of equipment, or -1.</summary>
    public int GetBuildingEquipSlot(int uniqueid, int equipid)
    {
        if (GetBuildingIndexData(uniqueid, true) is { } record)
            for (var slot = 0; slot < EquipmentRules.Slots; slot++)
                if (record[$"eq{slot}"].Int == equipid)
                    return slot;
        return -1;
    }

    /// <summary>Stores the total bonus of a building's equipment in its record, where towers and mines read it.</summary>
    public void SetBuildingEquipStat(Json? binfo, bool ismine)
    {
        if (binfo is null)
            return;
        var sums = new float[buildingStats.Length];
        // In campaign stages, buildings have no equipment, and there is no list of it
        var worn = EquipmentNumbers(binfo).Any() ? GetUserEquipPartsBuilding(binfo.UniqueId, ismine) : Json.NewArray();
        foreach (var item in worn)
        {
            var row = SpecEquipParts.GetSpecWithId(item.ItemType);
            for (var i = 0; i < sums.Length; i++)
                sums[i] += row.ValueOf(buildingStats[i], item.Level);
        }
        binfo.Remove(UICommon.BUILDING_EQUIP_KEY);
        var all = binfo[UICommon.BUILDING_EQUIP_KEY];
        for (var i = 0; i < sums.Length; i++)
            all[buildingStats[i].ToString()] = sums[i];
    }

    public void ModifyBuildingEquipIdx(Json _data)
    {
        Log.Debug("::ModifyBuildingEquipIdx::");
        if (GetBuildingIndexData(_data.UniqueId, true) is not { } record)
            return;
        for (var slot = 0; slot < EquipmentRules.Slots; slot++)
            record[$"eq{slot}"] = _data[$"eq{slot}"].Int;
        SetBuildingEquipStat(record, true);
    }

    public void ModifyUserEquipData(int equip_parts_idx, int bind_unit_id)
    {
        Log.Debug("::ModifyUserEquipData::");
        if (data!.Equipment.FirstOrDefault(item => item.ItemId == equip_parts_idx) is { } item)
            item.WearerId = bind_unit_id;
    }

    /// <param name="id">The numbers of the pieces that no longer exist, because they were sold, merged or replaced.</param>
    public static void RemoveUserEquipData(Json id)
    {
        if (instance.OrNull()?.data is not { } tree)
        {
            Log.Warning("UserData.instance || instance.data is null (로그인 전에 통신하는 경우)");
            return;
        }
        foreach (var gone in id)
            if (tree.Equipment.LastOrDefault(item => item.ItemId == gone.Int) is { } item)
                tree.Equipment.Remove(item);
    }
}
