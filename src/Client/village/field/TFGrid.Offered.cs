namespace Foothold.Client;

public sealed partial class TFGrid
{
    /// <summary>Whether the field requires everybody to come by parachute.</summary>
    public static bool forceAirDrop => instance.OrNull()?.Part("FORCE_AIR_DROP") is not null;
}
