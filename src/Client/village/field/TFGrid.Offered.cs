namespace Foothold.Client;

public sealed partial class TFGrid
{
    /// <summary>The field asks that everybody comes by parachute.</summary>
    public static bool forceAirDrop => instance.OrNone()?.Part("FORCE_AIR_DROP") is not null;
}
