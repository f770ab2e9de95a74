namespace Foothold.Stage;

/// <summary>What an object does to everything on it and below: fade it, cut it off at its box, mirror it, or let touches through.</summary>
public sealed class Layer : Component
{
    public float Alpha { get; set; } = 1;
    public bool Clips { get; set; }
    public bool Touchable { get; set; } = true;

    /// <summary>
    /// Mirrors the whole layer while the language runs from right to left. Set it once, on the outermost part; what must not
    /// be mirrored in there, such as marks over the field, lies on a layer that says so again.
    /// </summary>
    public bool MirrorsWithLanguage { get; set; }
}
