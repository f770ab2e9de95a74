namespace Foothold.Stage;

/// <summary>
/// A list of which only those rows exist that can be seen: made from a template, and used again for others while it moves. It
/// lies on the content of a scroll view.
/// </summary>
public abstract class LongList : Layout
{
    readonly Dictionary<int, SceneObject> shown = [];
    readonly Stack<SceneObject> spare = [];

    public Template Template { get; set; } = null!;

    /// <summary>Fills a row, new or used, with what stands at this place of the list.</summary>
    public Action<SceneObject, int> Show { get; set; } = null!;

    /// <summary>The rows that there are, by their place in the list.</summary>
    public IReadOnlyDictionary<int, SceneObject> Shown => shown;

    public ScrollView View =>
        Object.GetInParents<ScrollView>() ?? throw new InvalidOperationException($"{Object.Path} needs a scroll view above it.");

    /// <summary>Takes back the rows outside of these places, for others to come.</summary>
    private protected void Keep(int first, int end)
    {
        foreach (var (index, row) in shown)
            if (index < first || index >= end)
            {
                shown.Remove(index);
                spare.Push(row);
            }
    }

    /// <summary>The row at this place. It is filled when it comes into sight.</summary>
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

    /// <summary>Once all that can be seen have their rows: nobody sees the others.</summary>
    private protected void HideSpare()
    {
        foreach (var row in spare)
            row.Active = false;
    }

    /// <summary>One row that can't be filled doesn't stop the others.</summary>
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
