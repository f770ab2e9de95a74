namespace Foothold.Client;

/// <summary>Marks a ship's row.</summary>
public sealed class UI_ShipScrollItem : Component;
