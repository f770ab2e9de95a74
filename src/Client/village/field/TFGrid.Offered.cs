namespace Foothold.Client;

public sealed partial class TFGrid
{
    /// <summary>Whether all troops have to come to this field by parachute.</summary>
    public static bool forceAirDrop => instance.OrNull()?.Part("FORCE_AIR_DROP") is not null;
}
