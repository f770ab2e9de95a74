namespace Foothold.Client;

/// <summary>The factory that makes parts.</summary>
public sealed partial class qz_buildingPartsMake : Component;
