namespace Foothold.Rules;

/// <summary>What a mine does when it explodes, by the numbers used in recordings.</summary>
public enum MineKind
{
    Blast,
    Gas,
    Shock,
}
