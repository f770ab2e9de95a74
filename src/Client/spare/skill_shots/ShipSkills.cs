namespace Foothold.Client;

/// <summary>Marks a ship that has skills.</summary>
public sealed class ShipSkills : Component;
