namespace Foothold.Rules;

/// <summary>Clearing trees and rocks.</summary>
public static class Clearing
{
    /// <summary>People lose things under them.</summary>
    public const int MaxGems = 3;
}
