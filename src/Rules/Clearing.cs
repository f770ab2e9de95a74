namespace Foothold.Rules;

/// <summary>Clearing trees and rocks.</summary>
public static class Clearing
{
    /// <summary>The maximum number of gems that clearing a tree or a rock can reveal.</summary>
    public const int MaxGems = 3;
}
