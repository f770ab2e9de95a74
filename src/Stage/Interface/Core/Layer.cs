namespace Foothold.Stage;

/// <summary>What an object does to itself and everything below it: fade, clip to its box, or let touches through.</summary>
public sealed class Layer : Component
{
    public float Alpha { get; set; } = 1;
    public bool Clips { get; set; }
    public bool Touchable { get; set; } = true;

    /// <summary>Whether the layer stays unmirrored when the rest of its canvas is mirrored: for markers over the field.</summary>
    public bool IsUpright { get; set; }
}
