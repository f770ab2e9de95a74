namespace Foothold.Client;

/// <summary>The upgrade screen of a unit or a ship, while it is open.</summary>
public sealed partial class qz_unitupgradewithparts : Component
{
    public static qz_unitupgradewithparts? instance;

    public void Close() { }
}
