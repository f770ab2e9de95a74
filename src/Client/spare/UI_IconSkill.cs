namespace Foothold.Client;

/// <summary>Marks the icon of a skill.</summary>
public sealed class UI_IconSkill : Component;
