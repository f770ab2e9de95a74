namespace Foothold.Stage;

/// <summary>What an object does to everything on it and below: fade it, cut it off at its box, let touches through.</summary>
public sealed class Layer : Component
{
    public float Alpha { get; set; } = 1;
    public bool Clips { get; set; }
    public bool Touchable { get; set; } = true;

    /// <summary>It isn't mirrored with the rest of its canvas: marks over the field.</summary>
    public bool IsUpright { get; set; }
}
