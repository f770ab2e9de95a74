namespace Foothold.Client;

public sealed partial class Weapon
{
    /// <summary>A skill's shot has come down: on whom if on anybody, from where, and where.</summary>
    public delegate void OnHitCallback(Health? _target, Vector3 _shooterPos, Vector3 _hitPos, Property? _wp);

    public enum ShooterType
    {
        Building,
        Unit,
        Air,
    }

    public enum WeaponType
    {
        NULL = -1,
        Direct,
        Howitzer,
        Flame,
        Heal,
        AirStrike,
        Unitmove,
        UnitDrop,
        Stun,
        Smoke,
        STI,
        Airrecon,
        Disturb,
    }

    public enum ShootType
    {
        NULL = -1,
        Single,
        Multi,
    }

    public enum TargetType
    {
        NULL = -1,
        Single,
        RandomPosition,
        RandomEnemy,
        AirBoom,
    }

    public enum DamageType
    {
        NULL = -1,
        Single,
        Splash,
        Constant,
    }

    /// <summary>What kind of thing flies.</summary>
    public enum Wtype
    {
        bullet,
        missile,
        heal,
        flame,
    }

    /// <summary>
    /// How something fires, at its level and with its equipment. A weapon, all that it has fired and whoever casts with it hold
    /// the same one.
    /// </summary>
    public sealed class Property
    {
        public ShooterType shooter;
        public WeaponType weaponType;
        public ShootType shootType;
        public TargetType targetType;
        public DamageType damageType;
        public int shootNum;

        /// <summary>How far shots scatter that aim at no single point.</summary>
        public float targetRange;

        /// <summary>How far a hit is felt.</summary>
        public float damageRange;
        public float damageRangeSqr;
        public float atkDelay;
        public float toMan = 1;
        public float toTank = 1;
        public float toAC = 1;
        public float toConcrete = 1;
        public float toWood = 1;
        public float toAir = 1;
        public float toSteel = 1;
        public float damageShot;
        public float addDamage;
        public float addDamageTime;
        public float duration;
        public float maxRanage;
        public float atkSpeed;

        /// <summary>What its damage is multiplied with against a kind of target.</summary>
        public float Against(Health.Attribute target) => Health.Pick(target, toMan, toAC, toTank, toSteel);
    }

    /// <param name="equipStat">What the unit's equipment adds, if it wears any.</param>
    public static Property ConvertSpecUnitToWeapon(SpecUnit.Info spec, VillageUnitStats.UnitEquipStat? equipStat, int level)
    {
        var property = new Property
        {
            shooter = ShooterType.Unit,
            weaponType = spec.weaponType,
            shootType = spec.shootType,
            targetType = spec.targetType,
            damageType = spec.damageType,
            shootNum = spec.shootNum,
            targetRange = spec.targetRange,
            damageRange = spec.damageRange,
            atkDelay = spec.atkDelay,
            toMan = spec.toMan,
            toTank = spec.toTank,
            toAC = spec.toAC,
            toConcrete = spec.toConcrete,
            toWood = spec.toWood,
            toAir = spec.toAir,
            toSteel = spec.tosteel,
            maxRanage = spec.atkMaxRange,
            atkSpeed = spec.atkSpeed,
            damageShot = At(spec.damageShot, level),
            addDamage = At(spec.addDamage, level),
            addDamageTime = At(spec.addDamageTime, level),
        };
        return Equip(property, equipStat);
    }

    public static Property ConvertSpecBuildingToWeapon(SpecBuilding.Info spec, int level) =>
        new()
        {
            shooter = ShooterType.Building,
            weaponType = spec.weaponType,
            shootType = spec.shootType,
            targetType = spec.targetType,
            damageType = spec.damageType,
            shootNum = spec.shootNum,
            targetRange = spec.targetRange,
            damageRange = spec.damageRange,
            damageRangeSqr = spec.damageRange * spec.damageRange,
            atkDelay = spec.atkDelay,
            toMan = spec.toMan,
            toTank = spec.toTank,
            toAC = spec.toAC,
            toConcrete = spec.toConcrete,
            toWood = spec.toWood,
            toAir = spec.toAir,
            maxRanage = spec.atkMaxRange,
            atkSpeed = spec.atkSpeed,
            damageShot = At(spec.damageShot, level),
            addDamage = At(spec.addDamage, level),
            addDamageTime = At(spec.addDamageTime, level),
        };

    /// <summary>Of a small turret. None without a row for its tank's level.</summary>
    public static Property? ConvertSpecSubHeadToWeapon(pell.SpecSubWeapon.Info? spec, VillageUnitStats.UnitEquipStat? equipStat, int level)
    {
        if (spec?.levelInfo?.lv_info.GetValueOrDefault(level) is not { } strength)
            return null;
        var property = new Property
        {
            shooter = ShooterType.Unit,
            weaponType = spec.weaponType,
            shootType = spec.shootType,
            targetType = spec.targetType,
            damageType = spec.damageType,
            shootNum = spec.shootNum,
            targetRange = spec.targetRange,
            damageRange = spec.damageRange,
            atkDelay = spec.attackDelay,
            toMan = spec.toMan,
            toTank = spec.toTank,
            toAC = spec.toAC,
            toConcrete = spec.toConcrete,
            toWood = spec.toWood,
            toSteel = spec.tosteel,
            maxRanage = spec.atkMaxRange,
            atkSpeed = spec.atkSpeed,
            damageShot = strength.damage_Shot,
            addDamage = strength.add_Damage,
            addDamageTime = strength.add_Damage_Time,
        };
        return Equip(property, equipStat);
    }

    /// <summary>A skill is cast when the player wants it, so nothing delays it.</summary>
    public static Property ConvertSpecSkillToWeapon(SpecSkill.Info spec, int level) =>
        new()
        {
            shooter = ShooterType.Unit,
            weaponType = spec.weaponType,
            shootType = spec.shootType,
            targetType = spec.targetType,
            damageType = spec.damageType,
            shootNum = spec.shootNum,
            targetRange = spec.targetRange,
            damageRange = spec.damageRange,
            damageRangeSqr = spec.damageRange * spec.damageRange,
            atkDelay = float.PositiveInfinity,
            toMan = spec.toMan,
            toTank = spec.toTank,
            toAC = spec.toAC,
            toConcrete = spec.toConcrete,
            toWood = spec.toWood,
            toAir = spec.toAir,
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
            property.addDamage *= More(worn.addDamage);
            property.damageRange *= More(worn.damageRange);
            property.maxRanage += Math.Max(0, worn.atkMaxRange);
        }
        property.damageRangeSqr = property.damageRange * property.damageRange;
        return property;

        static float More(float part) => 1 + Math.Max(0, part);
    }

    /// <summary>What belongs to a level; beyond the table its nearest entry, and nothing where there is no table.</summary>
    internal static float At(float[]? levels, int level) =>
        levels is { Length: > 0 } ? levels[Math.Clamp(level - 1, 0, levels.Length - 1)] : 0;
}
