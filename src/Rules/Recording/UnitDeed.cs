namespace Foothold.Rules;

/// <summary>What a unit does, by the numbers used in recordings.</summary>
public enum UnitDeed
{
    Idle,
    Moving,
    Attacking,
    SeekingNear,
    Stun,
    Dead,
    Win,
}
