namespace Foothold.Client;

/// <summary>Equipment, and the supplies that improve it.</summary>
sealed partial class AnswerMerge
{
    void TakeEquipment()
    {
        const string section = "user_equip_parts";
        Replace(section);
        foreach (var item in answer["upd_user_equip_parts"].Where(item => IsNews(section, item, "equip_parts_idx")))
        {
            if (Find(tree[section], item, "equip_parts_idx") is null)
                changes.Add(UserData.NewEquipment);
            Put(tree[section], item, "equip_parts_idx");
        }
        // An older answer doesn't bring back what is gone
        foreach (var gone in answer["del_user_equip_parts"])
            user.answerOrder.IsNews(answer, $"{section} {gone.Text}");
        UserData.RemoveUserEquipData(answer["del_user_equip_parts"]);
        if (answer.Has("upd_user_equip_parts") || answer.Has("del_user_equip_parts"))
            changes.Add(section);
        TakeSupplies();
    }

    /// <summary>A sale only says what it has added, other answers how much there is. Either may come late.</summary>
    void TakeSupplies()
    {
        const string section = "user_upgrade_parts";
        var number = AnswerOrder.NumberOf(answer);
        if (IsNews(section))
        {
            tree[section] = answer[section];
            foreach (var (sale, key, count) in user.sales)
                if (sale > number)
                    Add(key, count);
        }
        if (user.answerOrder.IsLate(answer, section))
            return;
        foreach (var gain in answer["sellResult"]["equipUpgradeMaterial"])
        {
            Log.Debug($"sellResult {gain}");
            var key = "id" + gain["id"].Text;
            Add(key, gain["cnt"].Int);
            user.sales.Add((number, key, gain["cnt"].Int));
        }

        void Add(string key, int count) => tree[section][key] = tree[section][key].Int + count;
    }
}
