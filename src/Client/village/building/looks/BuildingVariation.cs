namespace Foothold.Client;

/// <summary>The look of a building from this level on.</summary>
public sealed record BuildingVariation(int lev, Template prefabs);
