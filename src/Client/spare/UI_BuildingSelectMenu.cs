namespace Foothold.Client;

/// <summary>Marks a menu of what can be built.</summary>
public sealed class UI_BuildingSelectMenu : Component;
