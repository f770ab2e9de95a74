namespace Foothold.Client;

public sealed partial class Weapon
{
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
        public int level;
        public ShooterType shooter;
        public WeaponType weaponType;
        public TargetType targetType;
        public DamageType damageType;

        /// <summary>Of a magazine, a burst or a skill.</summary>
        public int shootNum;

        /// <summary>How far shots scatter that aim at no single point.</summary>
        public float targetRange;

        /// <summary>How far a hit is felt.</summary>
        public float damageRange;

        public float toMan = 1;
        public float toTank = 1;
        public float toAC = 1;
        public float toSteel = 1;
        public float damageShot;

        /// <summary>Seconds for which what a shell brings lasts.</summary>
        public float addDamageTime;

        /// <summary>Seconds for which a skill lasts.</summary>
        public float duration;

        /// <summary>How far it reaches.</summary>
        public float maxRanage;

        /// <summary>Seconds between two shots.</summary>
        public float atkSpeed;

        /// <summary>Seconds until the next magazine.</summary>
        public float atkDelay;

        /// <summary>What its damage is multiplied with against a kind of target.</summary>
        public float Against(Health.Attribute target) => Health.Pick(target, toMan, toAC, toTank, toSteel);
    }
}
