using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>How a player begins.</summary>
public sealed partial class Player
{
    /// <summary>The start village lies below the first index that a barracks, a squad or a unit could share.</summary>
    const int FirstIndex = 1000;

    public static Player Create(Game game, int account, string nick, string nation)
    {
        var start = game.Tables.NewAccount;
        var player = new Player(Json.NewObject(), game);
        var tree = player.Tree;
        foreach (var key in (string[])["account_idx", "shard_no", "shard_no_log"])
            tree[key] = key == "account_idx" ? account : 1;
        tree["player_code"] = Cipher.Sha1(account.ToString(CultureInfo.InvariantCulture))[..8].ToUpperInvariant();
        var user = tree["user"] = start["user"].Copy();
        user["account_idx"] = account;
        user["user_idx"] = account;
        user["clan_idx"] = 0;
        user["nick"] = nick;
        user["nation"] = nation;
        user["sess_id"] = "";
        user["seq"] = 1;
        tree["building"] = Json.NewArray(
            start["building"]
                .Select(row =>
                    player.NewBuilding(
                        FirstIndex + row["bd_idx"].Int,
                        row["spec_bld_id"].Int,
                        row["lv"].Int,
                        row["pos_x"].Int,
                        row["pos_z"].Int
                    )
                )
        );
        tree["user_vill_obj"] = start["user_vill_obj"].Copy();
        foreach (var thing in tree["user_vill_obj"])
            thing["bd_idx"] = FirstIndex + thing["bd_idx"].Int;
        tree["_next"] = 2 * FirstIndex;
        tree["engineer"] = start["engineer"].Copy();
        tree["tech_unit"] = Json.NewArray(
            start["tech_unit"]
                [nation]
                .Keys.Select(unit => NewTech(int.Parse(unit, CultureInfo.InvariantCulture), start["tech_unit"][nation][unit].Int))
        );
        tree["tech_unit_spy"] = Json.NewArray();
        tree["ship_v2"] = Json.NewArray();
        foreach (var ship in start["ship"][nation].Keys)
            tree["ship_v2"].Add(player.NewShip(int.Parse(ship, CultureInfo.InvariantCulture), start["ship"][nation][ship].Int));
        tree["ship_arrange"] = Slots("slot", 0, 4, -1);
        player.CountAll();
        tree["user_equip_parts"] = Json.NewArray();
        var deck = tree["unit_deck"] = Slots("id", 1, 10, -1);
        for (var slot = 1; slot <= 10; slot++)
        {
            deck[$"n{slot}"] = 0;
            deck[$"np{slot}"] = 0;
        }
        tree["user_reward_transport"] = Json.NewObject();
        tree["user_pve_progress"] = Json.NewArray();
        foreach (var key in (string[])["league_grade", "prev_league_grade", "best_score"])
            tree["user_pvp_record_season"][key] = 0;
        foreach (var key in (string[])["atk_cnt_for_shield", "league_grade"])
            tree["user_pvp_record"][key] = 0;
        tree["user_shield_time"] = 0;
        tree["pvp_record"]["best_score"] = 0;
        tree["friends"]["friend_list"] = Json.NewArray();
        tree["gift_count"] = 0;
        tree["visit_reward"]["visit_gift_received"] = 0;
        tree["visit_reward"]["today_cycle"] = 1;
        tree["nickname_changed"] = false;
        tree["push_alarm"] = 3;
        tree["_counts"] = true;
        player.Grant(exType.ACA);
        player.Grant(exType.HAR);
        return player;
    }

    public Json NewBuilding(int bd_idx, int spec_bld_id, int level, int x, int z)
    {
        var building = Json.NewObject();
        building["bd_idx"] = bd_idx;
        building["spec_bld_id"] = spec_bld_id;
        building["lv"] = level;
        building["pos_x"] = x;
        building["pos_z"] = z;
        End(building);
        building["res_upd_time"] = game.Clock.Second;
        building["res_hold"] = 0;
        building["holding_unit_id"] = -1;
        building["holding_units"] = 0;
        for (var slot = 0; slot < 3; slot++)
            building[$"eq{slot}"] = -1;
        return building;
    }

    static Json NewTech(int unit, int level)
    {
        var tech = Json.NewObject();
        tech["spec_unit_id"] = unit;
        tech["tech_lv"] = level;
        tech["active_yn"] = "Y";
        for (var slot = 0; slot < 3; slot++)
            tech[$"equip_idx{slot}"] = 0;
        return tech;
    }

    Json NewShip(int id, int level)
    {
        var ship = Json.NewObject();
        ship["spec_ship_id"] = id;
        ship["spec_bld_id"] = id;
        ship["lv"] = level;
        ship["user_idx"] = User["user_idx"].Int;
        for (var slot = 1; slot <= 6; slot++)
            ship[$"slot_{slot}"] = "-1";
        ship["base_open_slot"] = 0;
        ship["add_open_slot"] = 0;
        ship["clan_supply_s_dt"] = 0;
        ship["clan_supply_e_dt"] = 0;
        foreach (var field in (string[])["act_state", "act_start", "act_end", "act_lv"])
            ship[field] = 0;
        OpenSlots(ship);
        return ship;
    }

    /// <summary>A ship's own skills come with its level; free places open with it, too.</summary>
    public void OpenSlots(Json ship)
    {
        if (game.Tables.Ship(ship["spec_ship_id"].Int) is not { } row || ship["lv"].Int < 1)
            return;
        for (var slot = 1; slot <= ShipTable.maxSkillCount; slot++)
        {
            var open = row.skillLevels[slot - 1].At(ship["lv"].Int - 1);
            if (open <= 0)
                continue;
            if (row.skills[slot - 1] is not SkillTable.SkillType.NONE and var skill)
            {
                ship[$"slot_{slot}"] = skill.ToString();
                ship["base_open_slot"] = Math.Max(slot, ship["base_open_slot"].Int);
                if (
                    Array.Find(game.Tables.Skills, known => known.uniqueId == skill.ToString()) is { } own
                    && tree["ship_v2_skill"][$"s{own.id}"].Int < 1
                )
                    tree["ship_v2_skill"][$"s{own.id}"] = 1;
            }
            else if (open == ShipTable.opensForFree)
                ship["add_open_slot"] = Math.Max(slot, ship["add_open_slot"].Int);
        }
    }

    static Json Slots(string name, int from, int count, int value)
    {
        var slots = Json.NewObject();
        for (var slot = from; slot < from + count; slot++)
            slots[$"{name}{slot}"] = value;
        return slots;
    }
}
