namespace Foothold.Rules;

/// <summary>Whether a weapon fires single shots or several at once.</summary>
public enum ShootType
{
    NULL = -1,
    Single,
    Multi,
}
