namespace Foothold.Rules;

/// <summary>What can be in a gift crate.</summary>
public abstract class CrateContentTable
{
    /// <summary>Some goods, with their minimum, maximum and step.</summary>
    public readonly record struct Reward(string id, int min, int max, int unit);
}
