namespace Foothold.Client;

/// <summary>The pools behind one ship's skill.</summary>
/// <param name="Shots">Shells or planes.</param>
/// <param name="Marks">What is seen on the ground where they come down.</param>
/// <param name="Eyes">Only for skills that choose their own targets.</param>
public sealed record SkillPools(PoolManager Shots, PoolManager Marks, PoolManager? Eyes);
