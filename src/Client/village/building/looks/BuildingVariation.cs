namespace Foothold.Client;

/// <summary>How a building looks from a level on.</summary>
public sealed record BuildingVariation(int lev, Template prefabs);
