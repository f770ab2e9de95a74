namespace Foothold.Client;

/// <summary>Reads the values of weapons from the tables.</summary>
public sealed partial class Weapon
{
    /// <param name="equipStat">The bonuses from the unit's equipment, if it wears any.</param>
    public static Property ConvertSpecUnitToWeapon(SpecUnit.Info spec, VillageUnitStats.UnitEquipStat? equipStat, int level)
    {
        var property = Read(spec, level);
        property.toSteel = spec.toSteel;
        property.maxRanage = spec.atkMaxRange;
        if (equipStat is not { } worn)
            return property;
        property.toMan *= MultiplierOf(worn.toMan);
        property.toAC *= MultiplierOf(worn.toAC);
        property.toTank *= MultiplierOf(worn.toTank);
        property.toSteel *= MultiplierOf(worn.tosteel);
        property.damageShot *= MultiplierOf(worn.damageShot);
        property.damageRange *= MultiplierOf(worn.damageRange);
        property.maxRanage += Math.Max(0, worn.atkMaxRange);
        return property;
    }

    /// <summary>Returns the multiplier for equipment that adds this fraction. Equipment never makes a value smaller.</summary>
    internal static float MultiplierOf(float part) => 1 + Math.Max(0, part);

    public static Property ConvertSpecBuildingToWeapon(SpecBuilding.Info spec, int level)
    {
        var property = Read(spec, level);
        property.shooter = ShooterType.Building;
        property.maxRanage = spec.atkMaxRange;
        return property;
    }

    public static Property ConvertSpecSkillToWeapon(SpecSkill.Info spec, int level)
    {
        var property = Read(spec, level);
        property.duration = spec.duration.At(level - 1);
        property.isFromShip = true;
        return property;
    }

    static Property Read(ArmedRow row, int level) =>
        new()
        {
            level = level,
            shooter = ShooterType.Unit,
            weaponType = row.weaponType,
            targetType = row.targetType,
            damageType = row.damageType,
            shootNum = row.shootNum,
            targetRange = row.targetRange,
            damageRange = row.damageRange,
            toMan = row.toMan,
            toTank = row.toTank,
            toAC = row.toAC,
            atkSpeed = row.atkSpeed,
            atkDelay = row.atkDelay,
            damageShot = row.damageShot.At(level - 1),
            addDamageTime = row.addDamageTime.At(level - 1),
        };

    /// <summary>Reads the values of a small turret. Returns null if there are none for its tank's level.</summary>
    public static Property? ConvertSpecSubHeadToWeapon(pell.SpecSubWeapon.Info? spec, int level)
    {
        if (spec?.levelInfo?.lv_info.GetValueOrDefault(level) is not { } strength)
            return null;
        var property = Read(spec, level);
        property.toSteel = spec.tosteel;
        property.maxRanage = spec.atkMaxRange;
        property.damageShot = strength.damage_Shot;
        property.addDamageTime = strength.add_Damage_Time;
        return property;
    }
}
