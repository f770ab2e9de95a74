namespace Foothold.Client;

/// <summary>
/// Merges one answer into the player's data. Records the game already holds are changed in place, so that everything referring
/// to them sees the change; new ones are added; the rest is replaced.
/// </summary>
/// <param name="caller">The building whose order was answered: a new record becomes its own.</param>
sealed partial class AnswerMerge(UserData user, Json answer, Building? caller)
{
    readonly Json tree = user.data!;

    /// <summary>What has changed, as reported by <see cref="UserData.Merged"/>.</summary>
    readonly HashSet<string> changes = [.. answer.Keys];

    /// <summary>The order matters: later sections look things up in earlier ones.</summary>
    public IReadOnlySet<string> Run()
    {
        TakeNumbers("account_idx", "shard_no", "shard_no_log");
        Replace("player_code", "sess_id");
        if (IsNews("server_time"))
            tree["server_time"] = (long)answer["server_time"].Double;
        TakeBuildings();
        Replace("material");
        TakeParts();
        Replace("ship_v2_skill", "ship_v2_skill_parts");
        TakeTechnology();
        TakeShips();
        Replace("ship_arrange");
        Match("user_vill_obj", ["bd_idx"], ["id", "lv", "x", "z"]);
        TakeStages();
        Replace("user_reward_transport", "toast", "achieve_his", "achieve_rwd", "engineer", "pvp_record", "friends");
        TakeNewFriends();
        Replace("visit_reward", "nickname_changed");
        Replace("clan");
        TakeChat();
        TakeLeague();
        Replace("unit_deck", "user", "push_alarm");
        if (answer.Has("user"))
            UserData.tutorial_progress = tree["user"]["tutorial"].Text;
        if (IsNews("user_shield_time"))
            user.SetUserShieldEndTime(answer["user_shield_time"].Double);
        if (IsNews("gift_count"))
            user.uncheckedMailCounts = answer["gift_count"].Int;
        user.SetRefId();
        user.SetmaxCapacity();
        TakeLanguage();
        TakeEquipment();
        return changes;
    }

    void TakeNumbers(params string[] keys)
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

    /// <summary>Whether the answer has this section, and no newer one had it.</summary>
    bool IsNews(string section)
    {
        if (!answer.Has(section))
            return false;
        if (user.answerOrder.IsNews(answer, section))
            return true;
        changes.Remove(section);
        return false;
    }

    /// <summary>Whether no newer answer had this record.</summary>
    /// <param name="identity">The fields that identify it.</param>
    bool IsNews(string section, Json record, params string[] identity) =>
        user.answerOrder.IsNews(answer, $"{section} {string.Join(' ', identity.Select(key => record[key].Text))}");

    /// <summary>Whether there is a list to merge. Anything else in its place is ignored.</summary>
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
    void Match(string section, string[] identity, string[] fields)
    {
        foreach (var entry in List(section).Where(entry => IsNews(section, entry, identity)))
            if (Find(tree[section], entry, identity) is { } known)
                Copy(entry, known, fields);
            else
                tree[section].Add(entry);
    }

    static Json? Find(Json records, Json like, params string[] identity) =>
        records.FirstOrDefault(record => Array.TrueForAll(identity, key => record[key].Int == like[key].Int));

    /// <summary>Fields missing from the answer count as missing afterwards.</summary>
    static void Copy(Json from, Json to, string[] fields)
    {
        foreach (var field in fields)
            if (from.Has(field))
                to[field] = from[field];
            else
                to.Remove(field);
    }

    /// <summary>Replaces the whole existing record.</summary>
    static void Put(Json records, Json with, params string[] identity)
    {
        for (var i = 0; i < records.Count; i++)
            if (Array.TrueForAll(identity, key => records[i][key].Int == with[key].Int))
            {
                records[i] = with;
                return;
            }
        records.Add(with);
    }

    /// <summary>Only accepts a language we have: anything else would turn every text into its key.</summary>
    void TakeLanguage()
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
