namespace Foothold.Rules;

/// <summary>What a building is busy with, as its record says in "act_state".</summary>
public static class ActState
{
    public const int Idle = 0, Building = 1, Research = 2, Training = 3, Ship = 4, Parts = 5, Voyage = 6;
}
