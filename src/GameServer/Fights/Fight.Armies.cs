using System.Numerics;
using Foothold.Rules;
using static Foothold.Rules.EquipmentTable;

namespace Foothold.GameServer;

/// <summary>The combatants: the guards at their posts, and the raiders in their boats.</summary>
sealed partial class Fight
{
    /// <summary>How many soldiers of a squad walk side by side.</summary>
    const int Lanes = 3;
    const double BoatInterval = 1.5;
    const float BeachX = -12.5f;

    /// <summary>How far beyond a gun's range it still counts as a danger, when raiders choose a beach.</summary>
    const float DangerMargin = 4;

    /// <summary>How many landing places a raider compares.</summary>
    const int LandingPlaces = 4;

    /// <summary>Places a garrison's guards around their post.</summary>
    void AddGuards(Player defender, Json post)
    {
        if (post.Level < 1 || tables.Unit(post.GarrisonType) is not { } row)
            return;
        var worn = EquipmentOf(defender, row);
        var stats = new UnitStats(row, defender.TechLevel(row.id), worn);
        var position = new Vector3(post.CellX, 0, post.CellZ);
        for (var i = EquipmentRules.SquadSize(post.GarrisonSize, worn[Status.unitSize]); i > 0; i--)
            guards.Add(new(row, stats, 0, true, position + RandomOffset(1.5f), 0));
        foreach (var guard in guards)
            if (guard.Number < 0)
                WriteBirth(guard);
    }

    /// <summary>Puts each squad into its own boat, side by side. Tanks land first, and guns last.</summary>
    void Embark(Player attacker, Json squads)
    {
        var middle = Enumerable.Range(0, LandingPlaces).Select(_ => 12 + 28 * dice.NextSingle()).MinBy(DangerAt);
        var turn = 0;
        foreach (var squad in squads.OrderBy(squad => OrderOf(tables.Unit(squad["id"].Int)!)))
        {
            var row = tables.Unit(squad["id"].Int)!;
            var stats = new UnitStats(row, LevelOf(attacker, row), EquipmentOf(attacker, row));
            var time = 1 + BoatInterval * turn;
            var position = new Vector3(BeachX, 0, Math.Clamp(middle + (turn % 2 == 0 ? 2 : -2) * turn, 4, 48));
            boats.Enqueue((time, position));
            AddRaiders(row, stats, squad, position, time + Boat);
            turn++;
        }
    }

    /// <summary>Lets a squad jump ashore. They march in several lanes, as close together as their size allows.</summary>
    void AddRaiders(UnitRow row, UnitStats stats, Json squad, Vector3 position, double time)
    {
        var width = 2 * BattleRules.SpacingOf(row.armour);
        for (var i = 0; i < squad.Sent; i++)
        {
            var lane = width * (i % Lanes - Lanes / 2);
            var wait = Math.Max(BattleRules.JumpSeconds * i, i / Lanes * width / stats.Speed);
            raiders.Add(new(row, stats, squad["slot"].Int, false, position + lane * Vector3.UnitZ, time + wait) { Lane = lane });
        }
    }

    static EquipmentBonus EquipmentOf(Player player, UnitRow row) =>
        player.Tech(row.id) is { } tech ? EquipmentOf(player, tech, "equip_idx") : EquipmentBonus.None;

    /// <summary>What the equipment of a building or a kind of unit adds. Most have none.</summary>
    static EquipmentBonus EquipmentOf(Player player, Json wearer, string slots)
    {
        for (var slot = 0; slot < EquipmentRules.Slots; slot++)
            if (wearer[$"{slots}{slot}"].Int > 0)
                return new(status => player.EquipmentBonus(wearer, slots, status));
        return EquipmentBonus.None;
    }

    /// <summary>How dangerous the guns are for raiders who land at this place on the beach.</summary>
    float DangerAt(float z)
    {
        var sum = 0f;
        var position = new Vector3(0, 0, z);
        foreach (var building in buildings)
        {
            var weapon = building.Weapon;
            if (building.HasGun && Vector3.Distance(building.Position, position) < weapon.MaxRange + DangerMargin)
                sum += weapon.DamageTo(Armour.Man) * weapon.Salvo / (float)(weapon.Salvo * weapon.Pause + weapon.Reload);
        }
        return sum;
    }

    /// <summary>
    /// The unit's level in a fight. Neighbours' units have higher levels than any player's could, so they are limited here.
    /// </summary>
    static int LevelOf(Player attacker, UnitRow row) =>
        !attacker.IsSimulated
            ? attacker.TechLevel(row.id)
            : Math.Clamp(
                row.techBuildingLv.Count(needed => needed <= attacker.User.CentreLevel),
                1,
                Math.Max(1, attacker.TechLevel(row.id))
            );

    static int OrderOf(UnitRow row) =>
        row.atkMinRange > 0 || row.weaponType == WeaponType.Heal ? 2
        : row.armour == Armour.Tank ? 0
        : 1;
}
