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
        TakeSupplies();
    }

    /// <summary>A sale tells only what it has brought, all others tell how much there is. Either may come late.</summary>
    void TakeSupplies()
    {
        const string section = "user_upgrade_parts";
        if (IsNews(section))
        {
            tree[section] = answer[section];
            foreach (var (at, key, count) in user.sold)
                if (at - Now is > 0 and < UserData.LongestDelay)
                    Add(key, count);
        }
        if (IsLate(section))
            return;
        foreach (var gain in answer["sellResult"]["equipUpgradeMaterial"])
        {
            Log.Debug($"sellResult {gain}");
            var key = "id" + gain["id"].Text;
            Add(key, gain["cnt"].Int);
            user.sold.Add((Now, key, gain["cnt"].Int));
        }

        void Add(string key, int count) => tree[section][key] = tree[section][key].Int + count;
    }
}
