namespace Foothold.Client;

/// <summary>
/// Merges one answer into the player's data. Records the game already holds are changed in place, so that everything referring to
/// them sees the change; new ones are added; the rest is replaced.
/// </summary>
/// <param name="caller">The building whose order was answered: a new record is assigned to it.</param>
sealed partial class AnswerMerge(UserData user, Json answer, Building? caller)
{
    readonly Json tree = user.data!;

    /// <summary>The names of all changed sections, as reported by <see cref="UserData.Merged"/>.</summary>
    readonly HashSet<string> changes = [.. answer.Keys];

    /// <summary>Merges the answer and returns the changes. The order matters: later sections use data from earlier ones.</summary>
    public IReadOnlySet<string> Run()
    {
        MergeNumbers("account_idx", "shard_no", "shard_no_log");
        Replace("player_code", "sess_id");
        if (IsNews("server_time"))
            tree["server_time"] = (long)answer["server_time"].Double;
        MergeBuildings();
        Replace("material");
        MergeParts();
        Replace("ship_v2_skill", "ship_v2_skill_parts");
        MergeTechnology();
        MergeShips();
        Replace("ship_arrange");
        MergeRecords("user_vill_obj", ["bd_idx"], ["id", "lv", "x", "z"]);
        MergeStages();
        Replace("user_reward_transport", "toast", "achieve_his", "achieve_rwd", "engineer", "pvp_record", "friends");
        MergeFriends();
        Replace("visit_reward", "nickname_changed");
        Replace("clan");
        MergeChat();
        MergeLeague();
        Replace("unit_deck", "user", "push_alarm");
        if (answer.Has("user"))
            UserData.tutorial_progress = tree.User["tutorial"].Text;
        if (IsNews("user_shield_time"))
            user.SetUserShieldEndTime(answer.ShieldEnd);
        if (IsNews("gift_count"))
            user.uncheckedMailCounts = answer["gift_count"].Int;
        user.SetRefId();
        user.SetmaxCapacity();
        MergeLanguage();
        MergeEquipment();
        return changes;
    }

    void MergeNumbers(params string[] keys)
    {
        foreach (var key in keys)
            if (answer.Has(key))
                tree[key] = answer[key].Int;
    }

    void Replace(params string[] keys)
    {
        foreach (var key in keys)
            if (IsNews(key))
                tree[key] = answer[key];
    }

    /// <summary>Whether the answer has this section, and no newer answer had it.</summary>
    bool IsNews(string section)
    {
        if (!answer.Has(section))
            return false;
        if (user.answerOrder.IsNews(answer, section))
            return true;
        changes.Remove(section);
        return false;
    }

    /// <summary>Whether this record wasn't in any newer answer.</summary>
    /// <param name="identity">The fields that identify the record.</param>
    bool IsNews(string section, Json record, params string[] identity) =>
        user.answerOrder.IsNews(answer, $"{section} {string.Join(' ', identity.Select(key => record[key].Text))}");

    /// <summary>Whether the answer has a list with this name. Anything else with that name is ignored.</summary>
    bool HasList(string key)
    {
        if (answer.Has(key) && !answer[key].IsArray)
            Log.Error($"{key} in the answer isn't an array");
        return answer[key].IsArray;
    }

    IEnumerable<Json> List(string key) => HasList(key) ? answer[key] : [];

    /// <summary>Merges records into the section of the same name.</summary>
    /// <param name="identity">The fields that identify a record.</param>
    /// <param name="fields">The fields updated in a record that already exists.</param>
    void MergeRecords(string section, string[] identity, string[] fields)
    {
        foreach (var entry in List(section).Where(entry => IsNews(section, entry, identity)))
            if (Find(tree[section], entry, identity) is { } known)
                Copy(entry, known, fields);
            else
                tree[section].Add(entry);
    }

    static Json? Find(Json records, Json like, params string[] identity) =>
        records.FirstOrDefault(record => Array.TrueForAll(identity, key => record[key].Int == like[key].Int));

    /// <summary>Copies fields. Those that are missing from the answer are removed from the record.</summary>
    static void Copy(Json from, Json to, string[] fields)
    {
        foreach (var field in fields)
            if (from.Has(field))
                to[field] = from[field];
            else
                to.Remove(field);
    }

    /// <summary>Replaces the record with the same identity, or adds a new one.</summary>
    static void ReplaceOrAdd(Json records, Json with, params string[] identity)
    {
        for (var i = 0; i < records.Count; i++)
            if (Array.TrueForAll(identity, key => records[i][key].Int == with[key].Int))
            {
                records[i] = with;
                return;
            }
        records.Add(with);
    }

    /// <summary>Changes the language, if there are texts for it. Otherwise every text would be replaced by its key.</summary>
    void MergeLanguage()
    {
        if (!answer.Has("language"))
            return;
        tree["language"] = answer["language"];
        var code = Lang.ConvertGameLangCode(answer["language"].Text);
        if (!Lang.IsSupportLanguage(code))
            return;
        Lang.langCode = code!;
        World.Current.Settings.SetText("language", code!);
    }
}
