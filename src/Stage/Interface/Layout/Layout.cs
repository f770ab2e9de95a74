namespace Foothold.Stage;

/// <summary>
/// Gives the children of its object their places. Inactive and destroyed ones don't count, and neither do free boxes. Switched
/// off, it leaves everything where it is, and the boxes can be moved one by one.
/// </summary>
public abstract class Layout : Component, IContent
{
    /// <summary>Room between the edges and the children.</summary>
    public Edges Padding
    {
        get;
        set => Set(ref field, value);
    }

    public abstract float PreferredWidth { get; }
    public abstract float HeightFor(float width);

    /// <summary>Puts every child into this much room.</summary>
    protected internal abstract void Arrange(Vector2 size);

    /// <summary>The children that have a place here.</summary>
    private protected LayoutBoxes Boxes => new(Object.Children, World.Interface);

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Object.Change();
    }

    protected override void OnDisabled()
    {
        if (Enabled)
            return;
        foreach (var box in Boxes)
            box.Keep();
    }
}
