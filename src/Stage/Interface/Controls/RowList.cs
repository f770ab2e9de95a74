namespace Foothold.Stage;

/// <summary>
/// Thousands of rows, of which only those exist that can be seen: made from a template, and used again for others while the
/// list moves. It lies on the content of a scroll view and runs the way that this scrolls. Several lanes make it a grid of cards.
/// </summary>
public sealed class RowList : Layout
{
    readonly Dictionary<int, SceneObject> shown = [];
    readonly Stack<SceneObject> spare = [];

    public Template Template { get; set; } = null!;

    /// <summary>Fills a row, new or used, with what stands at this place of the list.</summary>
    public Action<SceneObject, int> Show { get; set; } = null!;

    public int Count
    {
        get;
        set => Set(ref field, Math.Max(0, value));
    }

    /// <summary>Rows side by side.</summary>
    public int Lanes
    {
        get;
        set => Set(ref field, Math.Max(1, value));
    } = 1;

    /// <summary>The size of a row. Without a width, the lanes share the room.</summary>
    public Vector2 Cell
    {
        get;
        set => Set(ref field, value);
    } = new(0, 78);
    public Vector2 Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The rows that there are, by their place in the list.</summary>
    public IReadOnlyDictionary<int, SceneObject> Shown => shown;

    public override float PreferredWidth => (IsSideways ? Steps : Lanes) * Pitch.X - Spacing.X + Padding.Width;

    public override float HeightFor(float width) => Math.Max(0, (IsSideways ? Lanes : Steps) * Pitch.Y - Spacing.Y) + Padding.Height;

    public ScrollView View =>
        Object.GetInParents<ScrollView>() ?? throw new InvalidOperationException($"{Object.Path} needs a scroll view above it.");
    bool IsSideways => !View.Vertical;
    int Steps => (Count + Lanes - 1) / Lanes;
    Vector2 Pitch => Cell + Spacing;

    /// <summary>What the rows show has changed: all that can be seen are filled again, and there may be room for more of them.</summary>
    public void ShowAgain()
    {
        Object.Change();
        foreach (var (index, row) in shown)
            if (index < Count)
                Fill(row, index);
    }

    /// <summary>How far the scroll view has to move for this row to be the first that is seen.</summary>
    public Vector2 OffsetOf(int index) => IsSideways ? new(index / Lanes * Pitch.X, 0) : new(0, index / Lanes * Pitch.Y);

    protected internal override void Arrange(Vector2 size)
    {
        var (first, end) = Visible();
        foreach (var (index, row) in shown)
            if (index < first || index >= end)
            {
                shown.Remove(index);
                spare.Push(row);
            }
        var cell = Cell.X > 0 ? Cell : Cell with { X = (size.X - Padding.Width + Spacing.X) / Lanes - Spacing.X };
        for (var index = first; index < end; index++)
        {
            if (!shown.ContainsKey(index))
                shown[index] = Fill(index);
            var step = index / Lanes;
            var lane = index % Lanes;
            var at = new Vector2(IsSideways ? step : lane, IsSideways ? lane : step) * (cell + Spacing);
            World.Interface.BoxOf(shown[index]).Put(new(Padding.Left + at.X, size.Y - Padding.Top - at.Y - cell.Y), cell);
        }
        foreach (var row in spare)
            row.Active = false;
    }

    (int First, int End) Visible()
    {
        var view = View;
        var area = view.Object.Need<Box>().Area;
        var offset = view.Offset - new Vector2(Padding.Left, Padding.Top);
        var (from, room, pitch) = IsSideways ? (offset.X, area.Width, Pitch.X) : (offset.Y, area.Height, Pitch.Y);
        return (Math.Clamp((int)(from / pitch) * Lanes, 0, Count), Math.Clamp(((int)((from + room) / pitch) + 1) * Lanes, 0, Count));
    }

    SceneObject Fill(int index)
    {
        var row = spare.TryPop(out var used) ? used : Template.Make(Object);
        row.Active = true;
        Fill(row, index);
        return row;
    }

    /// <summary>One row that can't be filled doesn't stop the others.</summary>
    void Fill(SceneObject row, int index)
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
