namespace Foothold.Rules;

/// <summary>How a weapon works. For ship skills, it also decides how they are cast.</summary>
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
