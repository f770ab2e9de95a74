namespace Foothold.Stage;

/// <summary>Arranges children in rows of equal cells, from the upper start corner.</summary>
public sealed class Grid : Layout
{
    /// <summary>The size of a cell. Without a width, the columns share the space evenly.</summary>
    public Vector2 Cell
    {
        get;
        set => Set(ref field, value);
    } = new(100);
    public Vector2 Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The number of columns; 0 for as many as fit.</summary>
    public int Columns
    {
        get;
        set => Set(ref field, value);
    }

    public override float PreferredWidth =>
        (Columns > 0 ? Math.Min(Columns, Count) : Count) * (Cell.X + Spacing.X) - Spacing.X + Padding.Width;

    public override float HeightFor(float width)
    {
        var rows = (Count + ColumnsFor(width) - 1) / ColumnsFor(width);
        return Math.Max(0, rows * (Cell.Y + Spacing.Y) - Spacing.Y) + Padding.Height;
    }

    protected internal override void Arrange(Vector2 size)
    {
        var columns = ColumnsFor(size.X);
        var cell = CellFor(size.X);
        var i = 0;
        foreach (var box in Boxes)
        {
            var left = Padding.Left + i % columns * (cell.X + Spacing.X);
            var top = Padding.Top + i / columns * (cell.Y + Spacing.Y);
            box.Put(new(left, size.Y - top - cell.Y), cell);
            i++;
        }
    }

    int Count
    {
        get
        {
            var count = 0;
            foreach (var _ in Boxes)
                count++;
            return count;
        }
    }

    int ColumnsFor(float width) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((width - Padding.Width + Spacing.X + 0.5f) / (Cell.X + Spacing.X)));

    Vector2 CellFor(float width) =>
        Cell.X > 0 ? Cell : Cell with { X = (width - Padding.Width + Spacing.X) / ColumnsFor(width) - Spacing.X };
}
