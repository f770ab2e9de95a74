namespace Foothold.Client;

/// <summary>What the tables say about firing.</summary>
public sealed partial class Weapon
{
    /// <param name="equipStat">What the unit's equipment adds, if it wears any.</param>
    public static Property ConvertSpecUnitToWeapon(SpecUnit.Info spec, VillageUnitStats.UnitEquipStat? equipStat, int level)
    {
        var property = new Property
        {
            shooter = ShooterType.Unit,
            weaponType = spec.weaponType,
            targetType = spec.targetType,
            damageType = spec.damageType,
            shootNum = spec.shootNum,
            targetRange = spec.targetRange,
            damageRange = spec.damageRange,
            atkDelay = spec.atkDelay,
            toMan = spec.toMan,
            toTank = spec.toTank,
            toAC = spec.toAC,
            toSteel = spec.tosteel,
            maxRanage = spec.atkMaxRange,
            atkSpeed = spec.atkSpeed,
            damageShot = At(spec.damageShot, level),
            addDamageTime = At(spec.addDamageTime, level),
        };
        return Equip(property, equipStat);
    }

    public static Property ConvertSpecBuildingToWeapon(SpecBuilding.Info spec, int level) =>
        new()
        {
            shooter = ShooterType.Building,
            weaponType = spec.weaponType,
            targetType = spec.targetType,
            damageType = spec.damageType,
            shootNum = spec.shootNum,
            targetRange = spec.targetRange,
            damageRange = spec.damageRange,
            atkDelay = spec.atkDelay,
            toMan = spec.toMan,
            toTank = spec.toTank,
            toAC = spec.toAC,
            maxRanage = spec.atkMaxRange,
            atkSpeed = spec.atkSpeed,
            damageShot = At(spec.damageShot, level),
            addDamageTime = At(spec.addDamageTime, level),
        };

    /// <summary>Of a small turret. None without a row for its tank's level.</summary>
    public static Property? ConvertSpecSubHeadToWeapon(pell.SpecSubWeapon.Info? spec, int level)
    {
        if (spec?.levelInfo?.lv_info.GetValueOrDefault(level) is not { } strength)
            return null;
        return new()
        {
            shooter = ShooterType.Unit,
            weaponType = spec.weaponType,
            targetType = spec.targetType,
            damageType = spec.damageType,
            shootNum = spec.shootNum,
            targetRange = spec.targetRange,
            damageRange = spec.damageRange,
            atkDelay = spec.attackDelay,
            toMan = spec.toMan,
            toTank = spec.toTank,
            toAC = spec.toAC,
            toSteel = spec.tosteel,
            maxRanage = spec.atkMaxRange,
            atkSpeed = spec.atkSpeed,
            damageShot = strength.damage_Shot,
            addDamageTime = strength.add_Damage_Time,
        };
    }

    /// <summary>A skill is cast when the player wants it, so nothing delays it.</summary>
    public static Property ConvertSpecSkillToWeapon(SpecSkill.Info spec, int level) =>
        new()
        {
            shooter = ShooterType.Unit,
            weaponType = spec.weaponType,
            targetType = spec.targetType,
            damageType = spec.damageType,
            shootNum = spec.shootNum,
            targetRange = spec.targetRange,
            damageRange = spec.damageRange,
            atkDelay = float.PositiveInfinity,
            toMan = spec.toMan,
            toTank = spec.toTank,
            toAC = spec.toAC,
            atkSpeed = spec.atkSpeed,
            damageShot = At(spec.damageShot, level),
            duration = At(spec.duration, level),
        };

    static Property Equip(Property property, VillageUnitStats.UnitEquipStat? worn)
    {
        if (worn is not null)
        {
            property.toMan *= More(worn.toMan);
            property.toAC *= More(worn.toAC);
            property.toTank *= More(worn.toTank);
            property.toSteel *= More(worn.tosteel);
            property.damageShot *= More(worn.damageShot);
            property.damageRange *= More(worn.damageRange);
            property.maxRanage += Math.Max(0, worn.atkMaxRange);
        }
        return property;

        static float More(float part) => 1 + Math.Max(0, part);
    }

    /// <summary>What belongs to a level; beyond the table its nearest entry, and nothing where there is no table.</summary>
    internal static float At(float[]? levels, int level) =>
        levels is { Length: > 0 } ? levels[Math.Clamp(level - 1, 0, levels.Length - 1)] : 0;
}
