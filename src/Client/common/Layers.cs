namespace Foothold.Client;

/// <summary>The layers that objects are on: cameras and searches select by them.</summary>
public static class Layers
{
    public const int Building = 10;
    public const int Unit = 11;
    public const int Sprite = 12;
    public const int Selected = 13;
    public const int Landing = 14;

    /// <summary>Everything that shots can hit.</summary>
    public const uint Fighting = 1u << Building | 1u << Unit;

    /// <summary>Everything that stands on the ground.</summary>
    public const uint Things = 1u << Building | 1u << Unit | 1u << Sprite | 1u << Selected;
}
