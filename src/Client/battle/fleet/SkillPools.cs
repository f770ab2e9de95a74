namespace Foothold.Client;

/// <summary>The pools behind one ship's skill.</summary>
/// <param name="Shots">Shells or planes.</param>
/// <param name="Marks">The marks on the ground where the shots will land.</param>
/// <param name="Eyes">Objects that find targets, for skills that choose their own.</param>
public sealed record SkillPools(PoolManager Shots, PoolManager Marks, PoolManager? Eyes);
