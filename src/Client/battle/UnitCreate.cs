namespace Foothold.Client;

/// <summary>Brings squads ashore.</summary>
public static partial class UnitCreate
{
    public static void Init() { }
}
