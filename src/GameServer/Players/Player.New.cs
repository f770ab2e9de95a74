using System.Globalization;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>The state of a new player.</summary>
public sealed partial class Player
{
    /// <summary>
    /// The start village only uses indices below this one: from here on, a barracks, a squad and a unit could share one.
    /// </summary>
    const int FirstIndex = 1000;

    public static Player Create(Game game, int account, string nick, string nation)
    {
        var player = new Player(Json.NewObject(), game);
        player.CreateUser(account, nick, nation);
        player.CreateVillage(game.Tables.NewAccount);
        player.CreateArmy(game.Tables.NewAccount);
        player.CreateRecords();
        player.UnlockFor(exType.ACA);
        player.UnlockFor(exType.HAR);
        return player;
    }

    void CreateUser(int account, string nick, string nation)
    {
        tree.Account = account;
        tree.Shard = 1;
        tree["shard_no_log"] = 1;
        tree["player_code"] = Cipher.Sha1(account.ToString(CultureInfo.InvariantCulture))[..8].ToUpperInvariant();
        var user = tree.User = game.Tables.NewAccount.User.Copy();
        user.Account = account;
        user.UserId = account;
        user.ClanId = 0;
        user.Nick = nick;
        user.Nation = nation;
        user.SessionId = "";
        user["seq"] = 1;
    }

    /// <summary>Creates the village: its buildings, trees and rocks, and its builders.</summary>
    void CreateVillage(Json start)
    {
        tree.Buildings = Json.NewArray();
        foreach (var row in start.Buildings)
        {
            var bd_idx = FirstIndex + row.UniqueId;
            Buildings.Add(NewBuilding(bd_idx, row.BuildingType, row.Level, row.CellX, row.CellZ));
        }
        tree.Obstacles = start.Obstacles.Copy();
        foreach (var thing in tree.Obstacles)
            thing.UniqueId = FirstIndex + thing.UniqueId;
        tree.NextIndex = 2 * FirstIndex;
        tree.Builders = start.Builders;
    }

    /// <summary>Creates the army and the fleet, with their parts and equipment.</summary>
    void CreateArmy(Json start)
    {
        tree.Units = Json.NewArray();
        var units = start.Units[Nation];
        foreach (var unit in units.Keys)
            tree.Units.Add(NewTech(int.Parse(unit, CultureInfo.InvariantCulture), units[unit].Int));
        tree.SpyFiles = Json.NewArray();
        tree.Ships = Json.NewArray();
        var ships = start["ship"][Nation];
        foreach (var ship in ships.Keys)
            tree.Ships.Add(NewShip(int.Parse(ship, CultureInfo.InvariantCulture), ships[ship].Int));
        for (var slot = 0; slot < ShipTable.dockCount; slot++)
            tree.Berths[$"slot{slot}"] = -1;
        CountAll();
        tree.Equipment = Json.NewArray();
        for (var slot = 1; slot <= UnitTable.MaxSquads; slot++)
        {
            tree.Army[$"id{slot}"] = -1;
            tree.Army[$"n{slot}"] = 0;
            tree.Army[$"np{slot}"] = 0;
        }
    }

    /// <summary>Creates empty records. The game treats a missing section as an error.</summary>
    void CreateRecords()
    {
        tree.Cargo = Json.NewObject();
        tree.Campaign = Json.NewArray();
        foreach (var key in (string[])["league_grade", "prev_league_grade", "best_score"])
            tree.Season[key] = 0;
        foreach (var key in (string[])["atk_cnt_for_shield", "league_grade"])
            tree["user_pvp_record"][key] = 0;
        tree.ShieldEnd = 0;
        tree["pvp_record"]["best_score"] = 0;
        tree["friends"]["friend_list"] = Json.NewArray();
        tree["gift_count"] = 0;
        tree["visit_reward"]["visit_gift_received"] = 0;
        tree["visit_reward"]["today_cycle"] = 1;
        tree["nickname_changed"] = false;
        tree["push_alarm"] = 3;
        tree.AreDeedsCounted = true;
    }

    public Json NewBuilding(int bd_idx, int spec_bld_id, int level, int x, int z)
    {
        var building = Json.NewObject();
        building.UniqueId = bd_idx;
        building.BuildingType = spec_bld_id;
        building.Level = level;
        building.CellX = x;
        building.CellZ = z;
        EndAction(building);
        building.LastUpdate = game.Clock.Second;
        building.StoredAmount = 0;
        building.GarrisonType = -1;
        building.GarrisonSize = 0;
        for (var slot = 0; slot < 3; slot++)
            building[$"eq{slot}"] = -1;
        return building;
    }

    static Json NewTech(int unit, int level)
    {
        var tech = Json.NewObject();
        tech.UnitType = unit;
        tech.TechLevel = level;
        tech["active_yn"] = "Y";
        for (var slot = 0; slot < 3; slot++)
            tech[$"equip_idx{slot}"] = 0;
        return tech;
    }

    Json NewShip(int id, int level)
    {
        var ship = Json.NewObject();
        ship.ShipType = id;
        ship.BuildingType = id;
        ship.Level = level;
        ship.UserId = User.UserId;
        for (var slot = 1; slot <= 6; slot++)
            ship[$"slot_{slot}"] = "-1";
        ship.BuiltInSlots = 0;
        ship.OpenSlots = 0;
        ship["clan_supply_s_dt"] = 0;
        ship["clan_supply_e_dt"] = 0;
        foreach (var field in (string[])["act_state", "act_start", "act_end", "act_lv"])
            ship[field] = 0;
        OpenSlots(ship);
        return ship;
    }

    public void UnlockSkill(int skill) => tree.SkillLevels[$"s{skill}"] = Math.Max(1, tree.SkillLevels[$"s{skill}"].Int);

    /// <summary>Adds the skills and free slots that a ship has at its level.</summary>
    public void OpenSlots(Json ship)
    {
        if (game.Tables.Ship(ship.ShipType) is not { } row || ship.Level < 1)
            return;
        for (var slot = 1; slot <= ShipTable.maxSkillCount; slot++)
        {
            var open = row.skillLevels[slot - 1].At(ship.Level - 1);
            if (open <= 0)
                continue;
            if (row.skills[slot - 1] is not SkillTable.SkillType.NONE and var skill)
            {
                ship[$"slot_{slot}"] = skill.ToString();
                ship.BuiltInSlots = Math.Max(slot, ship.BuiltInSlots);
                if (Array.Find(game.Tables.Skills, known => known.uniqueId == skill.ToString()) is { } own)
                    UnlockSkill(own.id);
            }
            else if (open == ShipTable.opensForFree)
                ship.OpenSlots = Math.Max(slot, ship.OpenSlots);
        }
    }
}
