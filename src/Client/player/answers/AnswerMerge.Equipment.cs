namespace Foothold.Client;

/// <summary>Equipment, and what it is improved with.</summary>
sealed partial class AnswerMerge
{
    void TakeEquipment()
    {
        Replace("user_equip_parts");
        foreach (var item in answer["upd_user_equip_parts"])
        {
            if (Find(tree["user_equip_parts"], item, "equip_parts_idx") is null)
                changes.Add(UserData.NewEquipment);
            Put(tree["user_equip_parts"], item, "equip_parts_idx");
        }
        UserData.RemoveUserEquipData(answer["del_user_equip_parts"]);
        Replace("user_upgrade_parts");
        foreach (var gain in answer["sellResult"]["equipUpgradeMaterial"])
        {
            Log.Debug($"sellResult {gain}");
            var key = "id" + gain["id"].Text;
            tree["user_upgrade_parts"][key] = tree["user_upgrade_parts"][key].Int + gain["cnt"].Int;
        }
    }
}
