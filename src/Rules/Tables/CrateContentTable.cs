namespace Foothold.Rules;

/// <summary>What can be in a gift crate.</summary>
public abstract class CrateContentTable
{
    /// <summary>Some goods, and how many: at least, at most, and in which steps.</summary>
    public readonly record struct Reward(string id, int min, int max, int unit);
}
