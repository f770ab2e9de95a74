namespace Foothold.Rules;

/// <summary>Clearing trees and rocks.</summary>
public static class Clearing
{
    /// <summary>The most gems that can lie under one: people lose things there.</summary>
    public const int MaxGems = 3;
}
