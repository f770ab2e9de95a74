namespace Foothold.Client;

/// <summary>Marks a window of a fleet's places.</summary>
public sealed class UI_PopupShipArrange : Component;
