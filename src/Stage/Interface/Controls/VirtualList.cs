namespace Foothold.Stage;

/// <summary>
/// A virtual list: only visible rows exist. They are created from a template, and reused as the list scrolls. It is placed on
/// the content of a scroll view.
/// </summary>
public abstract class VirtualList : Layout
{
    readonly Dictionary<int, SceneObject> shown = [];
    readonly Stack<SceneObject> spare = [];

    public Template Template { get; set; } = null!;

    /// <summary>Fills a new or reused row with the item at this index.</summary>
    public Action<SceneObject, int> Show { get; set; } = null!;

    /// <summary>The existing rows, by index.</summary>
    public IReadOnlyDictionary<int, SceneObject> Shown => shown;

    public ScrollView View =>
        Object.GetInParents<ScrollView>() ?? throw new InvalidOperationException($"{Object.Path} needs a scroll view above it.");

    /// <summary>Releases the rows outside this range for reuse.</summary>
    private protected void Keep(int first, int end)
    {
        foreach (var (index, row) in shown)
            if (index < first || index >= end)
            {
                shown.Remove(index);
                spare.Push(row);
            }
    }

    /// <summary>The row at this index. It is filled when it comes into view.</summary>
    private protected SceneObject RowAt(int index)
    {
        if (shown.TryGetValue(index, out var known))
            return known;
        var row = spare.TryPop(out var used) ? used : Template.Make(Object);
        shown.Add(index, row);
        row.Active = true;
        Fill(row, index);
        return row;
    }

    /// <summary>Hides the spare rows. Call this once all visible items have theirs.</summary>
    private protected void HideSpare()
    {
        foreach (var row in spare)
            row.Active = false;
    }

    /// <summary>Fills a row. If that fails, the others aren't affected.</summary>
    private protected void Fill(SceneObject row, int index)
    {
        try
        {
            Show(row, index);
        }
        catch (Exception e)
        {
            Log.Error($"Row {index} of {Object.Path} can't be filled", e);
        }
    }
}
