namespace Foothold.Rules;

/// <summary>What a weapon aims at: one target, or random places and enemies around it.</summary>
public enum TargetType
{
    NULL = -1,
    Single,
    RandomPosition,
    RandomEnemy,
    AirBoom,
}
