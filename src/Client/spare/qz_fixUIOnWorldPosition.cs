namespace Foothold.Client;

/// <summary>Marks what stands over a place of the field.</summary>
public sealed class qz_fixUIOnWorldPosition : Component;
