namespace Foothold.Client;

/// <summary>Marks a window of something to research.</summary>
public sealed class UI_PopupTech : Component;
