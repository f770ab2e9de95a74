namespace Foothold.Client;

/// <summary>What lies on which layer: cameras and searches choose by them.</summary>
public static class Layers
{
    public const int Building = 10, Unit = 11, Sprite = 12, Selected = 13, Landing = 14;

    /// <summary>All that can be hit.</summary>
    public const uint Fighting = 1u << Building | 1u << Unit;

    /// <summary>All that stands on the ground.</summary>
    public const uint Things = 1u << Building | 1u << Unit | 1u << Sprite | 1u << Selected;

    public static void Register(World world)
    {
        foreach (var (layer, name) in ((int, string)[])[(Building, "Building"), (Unit, "Unit"), (Sprite, "Sprite"), (Selected, "Selected"), (Landing, "Landing")]) world.Space.Layers.Add(layer, name);
    }
}
