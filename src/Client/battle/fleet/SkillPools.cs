namespace Foothold.Client;

/// <summary>What one skill of a ship needs.</summary>
/// <param name="Shots">Shells or planes.</param>
/// <param name="Marks">What is seen on the ground where they come down.</param>
/// <param name="Eyes">Of skills that choose their targets themselves.</param>
public sealed record SkillPools(PoolManager Shots, PoolManager Marks, PoolManager? Eyes);
