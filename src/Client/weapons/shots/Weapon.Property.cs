namespace Foothold.Client;

public sealed partial class Weapon
{
    public enum ShooterType
    {
        Building,
        Unit,
        Air,
    }

    /// <summary>The kind of projectile.</summary>
    public enum Wtype
    {
        bullet,
        missile,
        heal,
        flame,
    }

    /// <summary>
    /// The values of a weapon or a skill, at its level and with its equipment. A weapon and all its shots share the same
    /// object.
    /// </summary>
    public sealed class Property
    {
        public int level;
        public ShooterType shooter;
        public WeaponType weaponType;
        public TargetType targetType;
        public DamageType damageType;

        /// <summary>The number of shots in a magazine, a burst or a skill.</summary>
        public int shootNum;

        /// <summary>How far shots scatter if they aren't aimed at a single point.</summary>
        public float targetRange;

        /// <summary>The radius of a hit.</summary>
        public float damageRange;

        public float toMan = 1;
        public float toTank = 1;
        public float toAC = 1;
        public float toSteel = 1;

        /// <summary>Whether the weapon is a ship's skill.</summary>
        public bool isFromShip;
        public float damageShot;

        /// <summary>How many seconds a shell's effect lasts.</summary>
        public float addDamageTime;

        /// <summary>How many seconds a skill lasts.</summary>
        public float duration;

        /// <summary>The weapon's range.</summary>
        public float maxRanage;

        /// <summary>Seconds between two shots.</summary>
        public float atkSpeed;

        /// <summary>Seconds until the next magazine.</summary>
        public float atkDelay;

        /// <summary>Returns the damage multiplier against a kind of target.</summary>
        public float Against(Health.Attribute target) => new DamageFactors(toMan, toAC, toTank, toSteel).Against((Armour)target);
    }
}
