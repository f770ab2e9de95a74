namespace Foothold.Rules;

/// <summary>What a unit does, by the numbers in recorded battles.</summary>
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
