namespace Foothold.Client;

/// <summary>Marks what costs gems.</summary>
public sealed class UI_UseDiamond : Component;
