namespace Foothold.Client;

/// <summary>Marks a window where one of several ships is chosen.</summary>
public sealed class UI_PopupShipSelect : Component;
