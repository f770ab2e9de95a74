namespace Foothold.Stage;

/// <summary>
/// Thousands of rows of equal size. They run in the scrolling direction; several lanes make them a grid of cards.
/// </summary>
public sealed class RowList : VirtualList
{
    public int Count
    {
        get;
        set => Set(ref field, Math.Max(0, value));
    }

    /// <summary>How many rows fit side by side.</summary>
    public int Lanes
    {
        get;
        set => Set(ref field, Math.Max(1, value));
    } = 1;

    /// <summary>The size of a row. Without a width, the lanes divide the space evenly.</summary>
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

    public override float PreferredWidth => (IsSideways ? Steps : Lanes) * Pitch.X - Spacing.X + Padding.Width;

    public override float HeightFor(float width) => Math.Max(0, (IsSideways ? Lanes : Steps) * Pitch.Y - Spacing.Y) + Padding.Height;

    bool IsSideways => !View.Vertical;
    int Steps => (Count + Lanes - 1) / Lanes;
    Vector2 Pitch => Cell + Spacing;

    /// <summary>Refills all visible rows after their data has changed, and adds more if there is now room.</summary>
    public void ShowAgain()
    {
        Object.Change();
        foreach (var (index, row) in Shown)
            if (index < Count)
                Fill(row, index);
    }

    /// <summary>The scroll offset at which this row is the first visible one.</summary>
    public Vector2 OffsetOf(int index) => IsSideways ? new(index / Lanes * Pitch.X, 0) : new(0, index / Lanes * Pitch.Y);

    /// <summary>The scroll offset at which the whole row is visible, as close as possible to the current one.</summary>
    public Vector2 OffsetToShow(int index)
    {
        World.Interface.Arrange();
        var room = View.Object.Require<Box>().Area;
        var first = OffsetOf(index);
        var last = first + Cell + new Vector2(Padding.Width, Padding.Height) - new Vector2(room.Width, room.Height);
        return Vector2.Min(Vector2.Max(View.Offset, last), first);
    }

    protected internal override void Arrange(Vector2 size)
    {
        var (first, end) = Visible();
        Keep(first, end);
        var cell = Cell.X > 0 ? Cell : Cell with { X = (size.X - Padding.Width + Spacing.X) / Lanes - Spacing.X };
        for (var index = first; index < end; index++)
        {
            var step = index / Lanes;
            var lane = index % Lanes;
            var at = new Vector2(IsSideways ? step : lane, IsSideways ? lane : step) * (cell + Spacing);
            World.Interface.BoxOf(RowAt(index)).Put(new(Padding.Left + at.X, size.Y - Padding.Top - at.Y - cell.Y), cell);
        }
        HideSpare();
    }

    (int First, int End) Visible()
    {
        var view = View;
        var area = view.Object.Require<Box>().Area;
        var offset = view.Offset - new Vector2(Padding.Left, Padding.Top);
        var (from, room, pitch) = IsSideways ? (offset.X, area.Width, Pitch.X) : (offset.Y, area.Height, Pitch.Y);
        return (Math.Clamp((int)(from / pitch) * Lanes, 0, Count), Math.Clamp(((int)((from + room) / pitch) + 1) * Lanes, 0, Count));
    }
}
