using System.Numerics;
using System.Runtime.CompilerServices;
using Foothold.Rules;

namespace Foothold.GameServer;

/// <summary>What the base does: guns fire, buildings fall, and their loot is carried away.</summary>
sealed partial class Fight
{
    /// <summary>
    /// How long a crew stays after its work. Otherwise the sign over a building that is repaired as fast as it is hit would flicker.
    /// </summary>
    const double RepairSeconds = 1;

    void Act(TargetBuilding building)
    {
        if (building.Box >= 0 && building.Loot is not null)
            GiveLoot(building);
        if (building.HasFallen)
            return;
        if (building.Repair > 0)
            Mend(building);
        if (clock < building.Ready)
            return;
        if (building.HasGun)
            Shoot(building);
        else if (building.IsMine && building.Level > 0)
            WaitForRaiders(building);
    }

    void Shoot(TargetBuilding gun)
    {
        var weapon = gun.Weapon;
        if (gun.Aim is not { IsThere: true } aim || !weapon.Reaches(aim.To(gun.Position)))
        {
            gun.Aim = gun.Aim is null ? First(gun.Position, weapon) : null;
            gun.Ready = clock + BattleRules.GunSearchInterval;
            return;
        }
        if (gun.Magazine <= 0)
        {
            gun.Magazine = weapon.Salvo;
            gun.Ready = Due(gun.Ready) + weapon.Reload;
            return;
        }
        var side = SideOf(aim.Position - gun.Position);
        if (side != gun.Side)
        {
            Write(
                new()
                {
                    recordType = RecordType.MOVE_BUILDING_HEAD,
                    recordId = gun.Number,
                    subDir = side,
                }
            );
            var turn = side - gun.Side & 15;
            gun.Side = side;
            gun.Ready = clock + BattleRules.GunTurnSeconds * Math.Min(turn, 16 - turn);
            return;
        }
        gun.Ready = Due(gun.Ready) + weapon.Pause;
        gun.Magazine--;
        Write(
            new()
            {
                recordType = RecordType.ACT_BUILDING,
                recordId = gun.Number,
                targetPosition = aim.Position,
                subDir = side,
            }
        );
        Shoot(weapon, gun.Position, raiders, aim);
    }

    /// <summary>
    /// Returns when the current shot was due. The next one is timed from then: otherwise every weapon would fire too slowly.
    /// </summary>
    double Due(double ready) => Math.Max(ready, clock - Step);

    /// <summary>Returns the first raider in the list who is within range, or null.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Fighter? First(Vector3 position, WeaponStats weapon)
    {
        foreach (var fighter in raiders)
            if (fighter.IsThere && weapon.Reaches(fighter.To(position)))
                return fighter;
        return null;
    }

    void Hurt(TargetBuilding building, float damage)
    {
        if (building.HasFallen)
            return;
        building.Health -= BattleRules.Absorb(damage, building.Absorption);
        if (building.Health <= 0)
            Fall(building);
        else
            Report(building);
    }

    void Mend(TargetBuilding building)
    {
        if (building.Health < building.MaxHealth)
            building.RepairEnds = clock + RepairSeconds;
        var isUnderRepair = clock < building.RepairEnds;
        if (isUnderRepair != building.IsUnderRepair)
            Write(
                new()
                {
                    recordType = RecordType.REPAIR_BUILDING,
                    recordId = building.Number,
                    health = building.Health / building.MaxHealth,
                    state = isUnderRepair ? 0 : 1,
                }
            );
        building.IsUnderRepair = isUnderRepair;
        building.Health = Math.Min(building.MaxHealth, building.Health + building.Repair * (float)Step);
        Report(building);
    }

    void Report(TargetBuilding building)
    {
        if (IsWorthReporting(building.Health / building.MaxHealth, ref building.ReportedHealth))
            Write(
                new()
                {
                    recordType = RecordType.HP_BUILDING,
                    recordId = building.Number,
                    health = building.ReportedHealth,
                }
            );
    }

    void Fall(TargetBuilding building)
    {
        building.HasFallen = true;
        building.Health = 0;
        fallen[building.Row.id] = fallen.GetValueOrDefault(building.Row.id) + 1;
        weight += BattleClaim.Weight(building.Row);
        energy += building.Row.destroyPoint;
        var before = stars;
        stars = BattleClaim.StarsOf(tables, fallen, all == 0 ? 0 : Math.Min(1, (float)weight / all));
        Write(
            new()
            {
                recordType = RecordType.DESTROY_BUILDING,
                recordId = building.Number,
                extraData = $"{Text(weight)}|{Text(stars - before)}",
            }
        );
        if (building.IsMine || building.IsWire)
            return;
        ground.SetWalls(building.Row.cells, building.Position, false);
        if (building.Loot is null)
            return;
        building.Box = number++;
        building.NextBoxCheck = clock + BattleRules.LootCheckInterval;
        var kind = building.Row.isCommandCenter || building.Row.resType is < 0 or > LootRow.Mixed ? LootRow.Mixed : building.Row.resType;
        Write(
            new()
            {
                recordType = RecordType.RES_BOX,
                recordId = building.Box,
                objectPosition = building.Position,
                extraData = Text(kind),
            }
        );
    }

    /// <summary>Gives the loot of a fallen building to the first raider who comes past.</summary>
    void GiveLoot(TargetBuilding ruin)
    {
        if (clock < ruin.NextBoxCheck)
            return;
        ruin.NextBoxCheck = clock + BattleRules.LootCheckInterval;
        if (Nearest(raiders, ruin.Position, BattleRules.LootReach) is null)
            return;
        for (var i = 0; i < taken.Length; i++)
            taken[i] += ruin.Loot![i];
        ruin.Taken = ruin.Loot!.Sum();
        ruin.Loot = null;
        Write(
            new()
            {
                recordType = RecordType.RES_BOX_DEAD,
                recordId = ruin.Box,
                extraData = string.Join('|', taken.Select(Text)),
            }
        );
    }

    /// <summary>Converts a direction to one of sixteen, numbered as in the game.</summary>
    static int SideOf(Vector3 direction) =>
        (int)MathF.Round(MathF.Atan2(direction.X - direction.Z, direction.X + direction.Z) * 8 / MathF.PI) & 15;
}
