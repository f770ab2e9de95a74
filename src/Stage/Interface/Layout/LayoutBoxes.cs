namespace Foothold.Stage;

/// <summary>Enumerates the boxes that a layout arranges: those of active children that are neither free nor canvases.</summary>
struct LayoutBoxes(IReadOnlyList<SceneObject> children, Interface ui)
{
    int next;

    public Box Current { get; private set; } = null!;

    public readonly LayoutBoxes GetEnumerator() => this;

    public bool MoveNext()
    {
        while (next < children.Count)
        {
            var child = children[next];
            next++;
            if (!child.Active)
                continue;
            Current = ui.BoxOf(child);
            if (Current is { IsFree: false, Canvas: null })
                return true;
        }
        return false;
    }
}
