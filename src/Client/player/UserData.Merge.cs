namespace Foothold.Client;

/// <summary>
/// Takes answers over. What the game already holds is changed in place, so that whoever keeps a record sees the change;
/// what is new is added; the rest is replaced.
/// </summary>
public sealed partial class UserData
{
    // csharpier-ignore
    static readonly string[] buildingFields =
    [
        "spec_bld_id", "lv", "pos_x", "pos_z", "act_state", "act_start", "act_end", "act_spec_id", "act_lv", "act_cnt",
        "cost_time_unit", "res_upd_time", "res_hold", "holding_unit_id", "holding_units",
    ];

    static readonly string[] spyFields =
    [
        "spy_state",
        "spy_e_dt",
        "spy_s_dt",
        "reward_state",
        "spy_point",
        "spy_kind",
        "reward_slot_1_kind",
        "reward_slot_2_kind",
        "reward_slot_3_kind",
        "reward_slot_1_amount",
        "reward_slot_2_amount",
        "reward_slot_3_amount",
    ];

    // csharpier-ignore
    static readonly string[] shipFields =
    [
        "spec_ship_id", "lv", "user_idx", "slot_1", "slot_2", "slot_3", "slot_4", "slot_5", "slot_6", "base_open_slot",
        "add_open_slot", "clan_supply_s_dt", "clan_supply_e_dt",
    ];

    static readonly string[] stageFields =
    [
        "combined",
        "mission_a",
        "mission_b",
        "mission_c",
        "clear_yn",
        "res_0",
        "res_1",
        "res_2",
        "res_3",
    ];

    /// <summary>Merges an answer if the server agreed, else shows what it says.</summary>
    public bool ResponseHandler(WWWHelper.Res answer, Building? caller = null)
    {
        if (answer.data["result_code"].Int <= 0)
            return ResponseHandler(answer.data, caller);
        PopUp.ShowAlert(Lang.Get(answer.msg));
        return false;
    }

    /// <param name="caller">The building whose action this is: a new record becomes its own.</param>
    public bool ResponseHandler(Json answer, Building? caller = null)
    {
        Log.Debug("ResponseHandler");
        var tree = data ??= Json.NewObject();
        var changesUpgrades = false;

        foreach (var key in (string[])["account_idx", "shard_no", "shard_no_log", "server_time"])
            if (answer.Has(key))
                tree[key] = key == "server_time" ? (long)answer[key].Double : answer[key].Int;
        Replace("player_code", "sess_id");

        if (answer.Has("building"))
        {
            changesUpgrades = true;
            if (TFGrid.instance.Exists() && !TFGrid.gridMyVill)
                RememberEndedWork(answer["building"]);
            Match(
                "building",
                tree["building"],
                Same("bd_idx"),
                buildingFields,
                added: record =>
                {
                    if (!record.Has("spec_bld_id"))
                        Log.Error($"A new building has no spec_bld_id: {record}");
                    if (caller.Exists())
                        caller.infoJson = record;
                }
            );
        }
        Replace("material");
        if (answer.Has("parts") && Array("parts") is { } parts)
        {
            var counts = tree["parts"] = Json.NewObject();
            foreach (var part in parts)
                counts["p" + part["parts_id"].Text] = part["cnt"];
        }
        Replace("ship_v2_skill", "ship_v2_skill_parts");
        if (answer["upd_tech_unit"] is { Exists: true } unit)
        {
            changesUpgrades = true;
            MergeTech(unit);
        }
        changesUpgrades |= Match("tech_unit", tree["tech_unit"], Same("spec_unit_id"), ["tech_lv"]);
        changesUpgrades |= Match("tech_unit_spy", tree["tech_unit_spy"], Same("spec_unit_id", "spy_type"), spyFields);
        if (answer.Has("ship_v2") && !answer["ship_v2"][0].ToString().Contains("null", StringComparison.Ordinal))
            MergeShips(caller);
        Replace("ship_arrange");
        Match("user_vill_obj", tree["user_vill_obj"], Same("bd_idx"), ["id", "lv", "x", "z"]);
        Match("user_pve_progress", tree["user_pve_progress"], Same("story", "stage"), stageFields);
        if (answer["updated_pve_progress"] is { Exists: true } stage)
            ReplaceElement(tree["user_pve_progress"], stage, Same("story", "stage"));
        Replace("user_reward_transport", "toast", "achieve_his", "achieve_rwd");
        QuestCheck();
        Replace("engineer", "pvp_record", "friends");
        if (answer["added_friend"] is { Exists: true } friend)
            AddFriend(friend);
        if (answer.Has("added_friends") && Array("added_friends") is { } friends)
            AddFriends(friends);
        Replace("visit_reward", "nickname_changed");
        MergeChat(answer);
        Replace("clan");
        MergeLeague(answer);
        Replace("unit_deck");
        if (answer.Has("user"))
        {
            changesUpgrades = true;
            Replace("user");
            qz_playerinfobinder.instance.OrNone()?.SetAsPlayerName();
            tutorial_progress = tree["user"]["tutorial"].Text;
        }
        if (answer.Has("user_shield_time"))
            shield_end_time = answer["user_shield_time"].Double / 1000;
        SetRefId();
        SetmaxCapacity();
        if (changesUpgrades && !answer.Has("move"))
            VillageMain.instance.OrNone()?.BuildingUpgradeCheck();
        Replace("push_alarm");
        if (answer.Has("language"))
            TakeLanguage(answer["language"]);
        if (answer.Has("gift_count"))
        {
            uncheckedMailCounts = answer["gift_count"].Int;
            LeftMenu.instance?.SetMailCounts(uncheckedMailCounts);
        }
        if (answer.Has("rest_in_mail"))
            UI_VillageMenu.SayOverWindows(Lang.Get("ui_rest_in_mail"));
        MergeEquipment(answer);
        if (VillageMain.instance.Exists())
        {
            VillageMain.instance.CheckSkillUp();
            VillageMain.instance.upu.OrNone()?.Init();
            // New parts may be what it waits for
            if (answer.Has("parts"))
                qz_unitupgradewithparts._instance.OrNone()?.RefreshData();
            if (answer.Has("user") && UiShop._instance is { Object.ActiveInTree: true } shop)
                shop.Refresh();
        }
        return true;

        void Replace(params string[] keys)
        {
            foreach (var key in keys)
                if (answer.Has(key))
                    tree[key] = answer[key];
        }

        Json? Array(string key)
        {
            if (answer[key].IsArray)
                return answer[key];
            Log.Error($"{key} of the answer is no array");
            return null;
        }

        bool Match(string key, Json into, Func<Json, Json, bool> same, string[] fields, Action<Json>? added = null)
        {
            if (!answer.Has(key))
                return false;
            if (Array(key) is not { } news)
                return true;
            foreach (var entry in news)
                if (into.FirstOrDefault(known => same(known, entry)) is { } match)
                    foreach (var field in fields)
                        Copy(entry, match, field);
                else
                {
                    added?.Invoke(entry);
                    into.Add(entry);
                }
            return true;
        }

        void MergeTech(Json entry)
        {
            if (tree["tech_unit"].FirstOrDefault(known => Same("spec_unit_id")(known, entry)) is not { } match)
            {
                tree["tech_unit"].Add(entry);
                return;
            }
            match["tech_lv"] = entry["tech_lv"].Int;
            for (var slot = 0; slot < 3; slot++)
                if (entry.Has($"equip_idx{slot}"))
                    match[$"equip_idx{slot}"] = entry[$"equip_idx{slot}"].Int;
        }

        void MergeShips(Building? ship)
        {
            if (Array("ship_v2") is not { } news)
                return;
            foreach (var entry in news)
            {
                if (tree["ship"].FirstOrDefault(known => Same("spec_ship_id")(known, entry)) is not { } match)
                {
                    tree["ship"].Add(entry);
                    continue;
                }
                match["spec_bld_id"] = entry["spec_ship_id"];
                foreach (var field in shipFields)
                    Copy(entry, match, field);
                if (ship.Exists() && ship.Object.Tag == "Ship" && ship.infoJson?["spec_bld_id"].Int == entry["spec_ship_id"].Int)
                    ship.infoJson = match;
            }
        }
    }

    /// <summary>What a section leaves out reads as missing afterwards.</summary>
    static void Copy(Json from, Json to, string field)
    {
        if (from.Has(field))
            to[field] = from[field];
        else
            to.Remove(field);
    }

    static Func<Json, Json, bool> Same(params string[] keys) => (one, other) => keys.All(key => one[key].Int == other[key].Int);

    static void ReplaceElement(Json list, Json with, Func<Json, Json, bool> same)
    {
        for (var i = 0; i < list.Count; i++)
            if (same(list[i], with))
            {
                list[i] = with;
                return;
            }
        list.Add(with);
    }

    void MergeLeague(Json answer)
    {
        if (answer["user_pvp_record"] is { Exists: true } record)
        {
            if (record.Has("atk_cnt_for_shield"))
                UserShieldGrade = record["atk_cnt_for_shield"].Int;
            if (record.Has("league_grade"))
                UserLeagueGrade = record["league_grade"].Int;
        }
        if (answer["user_pvp_record_season"] is not { Exists: true } season)
            return;
        if (data!.Has("user_pvp_record_season"))
        {
            var way = season["league_grade"].Int.CompareTo(data["user_pvp_record_season"]["league_grade"].Int);
            if (way != 0 || GetLeagueUpDown() == 0)
                SetLeagueUpDown(way);
        }
        data["user_pvp_record_season"] = season;
    }

    /// <summary>Only a language that we speak: anything else would turn every text into its key.</summary>
    void TakeLanguage(Json language)
    {
        data!["language"] = language;
        var code = Lang.ConvertGameLangCode(language.Text);
        if (!Lang.IsSupportLanguage(code))
            return;
        Lang.langCode = code!;
        World.Settings.SetText("language", code!);
    }

    void MergeEquipment(Json answer)
    {
        var tree = data!;
        if (answer.Has("user_equip_parts"))
            tree["user_equip_parts"] = answer["user_equip_parts"];
        foreach (var item in answer["upd_user_equip_parts"])
        {
            if (
                !tree["user_equip_parts"].Any(known => Same("equip_parts_idx")(known, item))
                && !qz_unitupgradewithparts._instance.Exists()
                && !UI_PopupEquipListView.s_instance.Exists()
            )
                UI_Manager.SetEquipUpdateMark(true);
            ReplaceElement(tree["user_equip_parts"], item, Same("equip_parts_idx"));
        }
        foreach (var gone in answer["del_user_equip_parts"])
            if (tree["user_equip_parts"].LastOrDefault(item => item["equip_parts_idx"].Int == gone.Int) is { } item)
                tree["user_equip_parts"].Remove(item);
        if (answer.Has("user_upgrade_parts"))
            tree["user_upgrade_parts"] = answer["user_upgrade_parts"];
        if (!answer.Has("sellResult"))
            return;
        foreach (var gain in answer["sellResult"]["equipUpgradeMaterial"])
        {
            Log.Debug($"sellResult {gain}");
            var key = "id" + gain["id"].Text;
            tree["user_upgrade_parts"][key] = tree["user_upgrade_parts"][key].Int + gain["cnt"].Int;
        }
    }
}
