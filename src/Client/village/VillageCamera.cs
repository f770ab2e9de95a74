namespace Foothold.Client;

/// <summary>The camera over a field, moved by fingers.</summary>
public sealed partial class VillageCamera : Component
{
    public static VillageCamera? instance;
}
