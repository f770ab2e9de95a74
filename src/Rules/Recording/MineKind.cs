namespace Foothold.Rules;

/// <summary>What a mine does when it goes off, by the numbers in recorded battles.</summary>
public enum MineKind
{
    Blast,
    Gas,
    Shock,
}
