namespace Foothold.Stage;

/// <summary>Something visible on a canvas. It fills its object's box.</summary>
public abstract class Graphic : Component
{
    /// <summary>Whether a touch stops here instead of going through to what lies behind.</summary>
    public bool StopsTouches { get; set; } = true;

    /// <summary>The text that a player can read here, for searches.</summary>
    public virtual string Words => "";

    /// <summary>The size for which its surfaces have been prepared.</summary>
    internal Vector2 PreparedSize;

    protected internal abstract void Paint(Painter painter, SKRect area);
}
