namespace Foothold.Client;

/// <summary>Reads the values of weapons from the tables.</summary>
public sealed partial class Weapon
{
    /// <param name="equipStat">The bonuses from the unit's equipment, if it wears any.</param>
    public static Property ConvertSpecUnitToWeapon(SpecUnit.Info spec, VillageUnitStats.UnitEquipStat? equipStat, int level)
    {
        var stats = new WeaponStats(spec, level, equipStat);
        var property = Read(spec, stats);
        property.toSteel = stats.Factors.Building;
        property.maxRanage = stats.MaxRange;
        return property;
    }

    public static Property ConvertSpecBuildingToWeapon(SpecBuilding.Info spec, int level)
    {
        var property = Read(spec, new(spec, level));
        property.shooter = ShooterType.Building;
        property.maxRanage = spec.atkMaxRange;
        return property;
    }

    public static Property ConvertSpecSkillToWeapon(SpecSkill.Info spec, int level)
    {
        var property = Read(spec, new(spec, level));
        property.duration = spec.duration.At(level - 1);
        property.isFromShip = true;
        return property;
    }

    static Property Read(ArmedRow row, WeaponStats stats) =>
        new()
        {
            level = stats.Level,
            shooter = ShooterType.Unit,
            weaponType = row.weaponType,
            targetType = row.targetType,
            damageType = row.damageType,
            shootNum = row.shootNum,
            targetRange = row.targetRange,
            damageRange = stats.Blast,
            toMan = stats.Factors.Man,
            toTank = stats.Factors.Tank,
            toAC = stats.Factors.Ac,
            atkSpeed = row.atkSpeed,
            atkDelay = row.atkDelay,
            damageShot = stats.Damage,
            addDamageTime = stats.Seconds,
        };

    /// <summary>Reads the values of a small turret. Returns null if there are none for its tank's level.</summary>
    public static Property? ConvertSpecSubHeadToWeapon(pell.SpecSubWeapon.Info? spec, int level)
    {
        if (spec?.levelInfo?.lv_info.GetValueOrDefault(level) is not { } strength)
            return null;
        var property = Read(spec, new(spec, level));
        property.toSteel = spec.tosteel;
        property.maxRanage = spec.atkMaxRange;
        property.damageShot = strength.damage_Shot;
        property.addDamageTime = strength.add_Damage_Time;
        return property;
    }
}
