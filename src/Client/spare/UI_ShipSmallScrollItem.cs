namespace Foothold.Client;

/// <summary>Marks a small row of a ship.</summary>
public sealed class UI_ShipSmallScrollItem : Component;
