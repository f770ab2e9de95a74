namespace Foothold.Client;

/// <summary>What units, towers and ships fire with.</summary>
public sealed partial class Weapon : Component
{
    public static void ResetContainner() { }

    public enum WeaponType { NULL = -1, Direct, Howitzer, Flame, Heal, AirStrike, Unitmove, UnitDrop, Stun, Smoke, STI, Airrecon, Disturb }

    public enum DamageType { NULL = -1, Single, Splash, Constant }

    public enum ShootType { NULL = -1, Single, Multi }

    public enum TargetType { NULL = -1, Single, RandomPosition, RandomEnemy, AirBoom }
}
