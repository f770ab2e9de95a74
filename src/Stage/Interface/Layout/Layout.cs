namespace Foothold.Stage;

/// <summary>
/// Arranges the children of its object. Inactive, destroyed and free ones are ignored. When disabled, it leaves everything in
/// place, and boxes can be moved individually.
/// </summary>
public abstract class Layout : Component, IContent
{
    /// <summary>The space between the edges and the children.</summary>
    public Edges Padding
    {
        get;
        set => Set(ref field, value);
    }

    public abstract float PreferredWidth { get; }
    public abstract float HeightFor(float width);

    /// <summary>Arranges all children within this size.</summary>
    protected internal abstract void Arrange(Vector2 size);

    /// <summary>The children that take part in the layout.</summary>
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
