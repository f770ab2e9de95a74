namespace Foothold.Stage;

/// <summary>Packs rectangles in rows on a page. Sorted by height, they leave the least space between them.</summary>
/// <param name="gap">The number of pixels left free to the right of each rectangle and below it.</param>
public sealed class ShelfPacker(int width, int gap = 1)
{
    readonly List<(int Top, int Height, int UsedWidth)> rows = [];

    public int Width => width;
    public int Height { get; set; } = int.MaxValue;

    /// <summary>The height of all rows together.</summary>
    public int UsedHeight { get; private set; }

    /// <summary>The width of the longest row.</summary>
    public int UsedWidth => rows.Count == 0 ? 0 : rows.Max(row => row.UsedWidth);

    /// <summary>Returns the upper left corner of the place for a rectangle, or null if the page is full.</summary>
    public SKPointI? Add(int wide, int high)
    {
        (wide, high) = (wide + gap, high + gap);
        // A row of more than twice the height would waste too much space, unless the page has no room for another row
        var row = rows.FindIndex(r => r.Height >= high && r.Height < high * 2 && r.UsedWidth + wide <= width);
        if (row < 0 && UsedHeight + high <= Height && wide <= width)
        {
            row = rows.Count;
            rows.Add((UsedHeight, high, 0));
            UsedHeight += high;
        }
        if (row < 0)
            row = rows.FindIndex(r => r.Height >= high && r.UsedWidth + wide <= width);
        if (row < 0)
            return null;
        var (top, height, left) = rows[row];
        rows[row] = (top, height, left + wide);
        return new(left, top);
    }
}
