namespace Foothold.Stage;

/// <summary>Packs rectangles in rows on a page. They pack most tightly when sorted by height.</summary>
sealed class ShelfPacker(int width)
{
    const int Gap = 1;
    readonly List<(int Top, int Height, int Filled)> rows = [];

    public int Width => width;
    public int Height { get; set; } = int.MaxValue;

    /// <summary>The height used so far.</summary>
    public int Used { get; private set; }

    /// <summary>The width of the longest row.</summary>
    public int Filled => rows.Count == 0 ? 0 : rows.Max(row => row.Filled);

    public SKPointI? Add(int wide, int high)
    {
        (wide, high) = (wide + Gap, high + Gap);
        var row = rows.FindIndex(r => r.Height >= high && r.Height < high * 2 && r.Filled + wide <= width);
        if (row < 0 && Used + high <= Height && wide <= width)
        {
            row = rows.Count;
            rows.Add((Used, high, 0));
            Used += high;
        }
        if (row < 0)
            row = rows.FindIndex(r => r.Height >= high && r.Filled + wide <= width);
        if (row < 0)
            return null;
        var (top, tall, filled) = rows[row];
        rows[row] = (top, tall, filled + wide);
        return new(filled, top);
    }
}
