namespace Foothold.Stage;

/// <summary>Something to see on a canvas. It fills the box of its object.</summary>
public abstract class Graphic : Component
{
    /// <summary>Whether a touch stops here instead of going through to what lies behind.</summary>
    public bool StopsTouches { get; set; } = true;

    /// <summary>The words that a player can read here, for searches.</summary>
    public virtual string Words => "";

    /// <summary>The size for which its surfaces were made ready.</summary>
    internal Vector2 Ready;

    protected internal abstract void Paint(Painter painter, SKRect place);
}
