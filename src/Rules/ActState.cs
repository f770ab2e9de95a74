namespace Foothold.Rules;

/// <summary>What a building can be busy with: the values of ActionState in its record.</summary>
public static class ActState
{
    public const int Idle = 0;
    public const int Building = 1;
    public const int Research = 2;
    public const int Training = 3;
    public const int Ship = 4;
    public const int Parts = 5;
    public const int Voyage = 6;
}
