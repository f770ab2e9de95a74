namespace Foothold.Rules;

/// <summary>Whether a hit damages a single target or an area, and whether the damage goes on.</summary>
public enum DamageType
{
    NULL = -1,
    Single,
    Splash,
    Constant,
}
