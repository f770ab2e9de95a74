namespace Foothold.Client;

/// <summary>What a building looks like from this level on.</summary>
public sealed record BuildingVariation(int lev, Template prefabs);
