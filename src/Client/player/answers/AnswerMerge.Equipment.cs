namespace Foothold.Client;

/// <summary>Merges equipment, and the supplies for upgrading it.</summary>
sealed partial class AnswerMerge
{
    void MergeEquipment()
    {
        const string section = "user_equip_parts";
        Replace(section);
        foreach (var item in List("upd_user_equip_parts").Where(item => IsNews(section, item, "equip_parts_idx")))
        {
            if (Find(tree[section], item, "equip_parts_idx") is null)
                changes.Add(UserData.NewEquipment);
            ReplaceOrAdd(tree[section], item, "equip_parts_idx");
        }
        if (HasList("del_user_equip_parts"))
        {
            // Equipment that is gone isn't brought back by an older answer
            foreach (var gone in answer["del_user_equip_parts"])
                user.answerOrder.IsNews(answer, $"{section} {gone.Text}");
            UserData.RemoveUserEquipData(answer["del_user_equip_parts"]);
        }
        if (answer.Has("upd_user_equip_parts") || answer.Has("del_user_equip_parts"))
            changes.Add(section);
        MergeSupplies();
    }

    /// <summary>
    /// Merges supplies. The answer to a sale only has the supplies gained, all others have the total; and either kind may be late.
    /// </summary>
    void MergeSupplies()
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
        var gains = answer["sellResult"]["equipUpgradeMaterial"];
        if (!gains.IsArray || user.answerOrder.IsLate(answer, section))
            return;
        foreach (var gain in gains)
        {
            Log.Debug($"sellResult {gain}");
            var key = "id" + gain["id"].Text;
            Add(key, gain["cnt"].Int);
            user.sales.Add((number, key, gain["cnt"].Int));
        }

        void Add(string key, int count) => tree[section][key] = tree[section][key].Int + count;
    }
}
