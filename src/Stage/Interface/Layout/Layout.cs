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

    /// <summary>The next child that has a place here, counted from an index; null after the last one.</summary>
    private protected Box? Next(ref int index)
    {
        var children = Object.Children;
        while (index < children.Count)
            if (children[index++] is { Active: true } child && World.Interface.BoxOf(child) is { IsFree: false, Canvas: null } box)
                return box;
        return null;
    }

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
        var at = 0;
        while (Next(ref at) is { } box)
            box.Keep();
    }
}
