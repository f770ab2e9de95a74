namespace Foothold.Stage;

/// <summary>Burns away a picture of the interface in patches with glowing edges.</summary>
public sealed class Dissolve
{
    const int Side = 128;
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);
    static readonly Lazy<SKImage> heightMap = new(CreateHeightMap);
    readonly SKPaint burn = new() { BlendMode = SKBlendMode.SrcATop };
    readonly SKPaint hole = new() { BlendMode = SKBlendMode.DstOut };
    (float, float) shownState = (-1, -1);

    /// <summary>How much of the picture is gone, from 0 to 1.</summary>
    public float Intensity { get; set; }

    /// <summary>How much of the remaining picture glows, from 0 to 1.</summary>
    public float Edge { get; set; } = 0.1f;

    /// <summary>Applies the effect to everything that is drawn until End is called.</summary>
    internal static void Begin(SKCanvas canvas, SKRect area) => canvas.SaveLayer(area, null);

    internal void End(SKCanvas canvas, SKRect area)
    {
        UpdateFilters();
        if (Edge > 0 && Intensity > 0)
            canvas.DrawImage(heightMap.Value, area, smooth, burn);
        canvas.DrawImage(heightMap.Value, area, smooth, hole);
        canvas.Restore();
    }

    /// <summary>Builds the two lookup tables that say whether each height of the map is gone, glowing or intact.</summary>
    void UpdateFilters()
    {
        if (shownState == (Intensity, Edge))
            return;
        shownState = (Intensity, Edge);
        Span<byte> same = stackalloc byte[256];
        Span<byte> gone = stackalloc byte[256];
        Span<byte> glows = stackalloc byte[256];
        for (var i = 0; i < 256; i++)
        {
            // A soft transition over a few heights smooths the edge
            var above = i / 255f - (Intensity * 1.04f - 0.02f);
            same[i] = (byte)i;
            gone[i] = (byte)(255 * Math.Clamp(0.5f - above * 25, 0, 1));
            glows[i] = (byte)(255 * Math.Clamp(1 - above / MathF.Max(Edge, 0.001f), 0, 1));
        }
        hole.ColorFilter?.Dispose();
        burn.ColorFilter?.Dispose();
        hole.ColorFilter = SKColorFilter.CreateTable(gone, same, same, same);
        using var rim = SKColorFilter.CreateTable(glows, same, same, same);
        using var fire = SKColorFilter.CreateBlendMode(new(255, 140, 30), SKBlendMode.SrcIn);
        burn.ColorFilter = SKColorFilter.CreateCompose(fire, rim);
    }

    /// <summary>
    /// A height map in the alpha channel in which all heights are equally frequent, so that the picture burns at an even pace.
    /// </summary>
    static SKImage CreateHeightMap()
    {
        var dice = new Dice(7);
        var heights = new float[Side * Side];
        foreach (var (cells, weight) in ((int, float)[])[(6, 0.55f), (13, 0.3f), (29, 0.15f)])
        {
            var corners = new float[(cells + 2) * (cells + 2)];
            for (var i = 0; i < corners.Length; i++)
                corners[i] = dice.Next();
            for (var i = 0; i < heights.Length; i++)
            {
                float x = i % Side * cells / (float)Side;
                float y = i / Side * cells / (float)Side;
                var (column, row) = ((int)x, (int)y);
                float Row(int at) => float.Lerp(corners[at * (cells + 2) + column], corners[at * (cells + 2) + column + 1], x - column);
                heights[i] += weight * float.Lerp(Row(row), Row(row + 1), y - row);
            }
        }
        var order = Enumerable.Range(0, heights.Length).ToArray();
        Array.Sort(heights, order);
        var pixels = new byte[Side * Side];
        for (var i = 0; i < order.Length; i++)
            pixels[order[i]] = (byte)(i * 256 / order.Length);
        return SKImage.FromPixelCopy(new SKImageInfo(Side, Side, SKColorType.Alpha8), pixels);
    }
}
