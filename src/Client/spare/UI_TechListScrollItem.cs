namespace Foothold.Client;

/// <summary>Marks a row of something to research.</summary>
public sealed class UI_TechListScrollItem : Component;
