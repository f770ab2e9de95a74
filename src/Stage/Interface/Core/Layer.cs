namespace Foothold.Stage;

/// <summary>Fades an object with everything below it, clips it to its box, or lets touches through.</summary>
public sealed class Layer : Component
{
    public float Alpha { get; set; } = 1;
    public bool Clips { get; set; }
    public bool Touchable { get; set; } = true;

    /// <summary>Whether the layer stays unmirrored when the rest of its canvas is mirrored: for markers over the field.</summary>
    public bool IsUpright { get; set; }
}
