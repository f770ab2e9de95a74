namespace Foothold.Client;

/// <summary>Marks the keys that send squads ashore.</summary>
public sealed class qz_dropunitbuttonscript : Component;
