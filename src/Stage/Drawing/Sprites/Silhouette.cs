using System.Collections;

namespace Foothold.Stage;

/// <summary>Which parts of a picture aren't transparent, precisely enough to know what the mouse points at.</summary>
sealed class Silhouette
{
    /// <summary>The distance between the pixels that are looked at.</summary>
    const int Step = 4;
    const byte MinAlpha = 96;

    readonly int width;
    readonly BitArray cells;

    /// <param name="file">The file with the picture, in a format with four bytes a pixel.</param>
    /// <param name="from">The picture's place in the file.</param>
    public Silhouette(SKBitmap file, SKRectI from)
    {
        width = (from.Width + Step - 1) / Step;
        cells = new(width * ((from.Height + Step - 1) / Step));
        var pixels = file.GetPixelSpan();
        for (var i = 0; i < cells.Count; i++)
        {
            var x = Math.Min(from.Right - 1, from.Left + i % width * Step + Step / 2);
            var y = Math.Min(from.Bottom - 1, from.Top + i / width * Step + Step / 2);
            cells[i] = pixels[y * file.RowBytes + x * 4 + 3] >= MinAlpha;
        }
    }

    /// <summary>Whether there is something at a pixel of the picture.</summary>
    public bool Covers(int x, int y) => cells[y / Step * width + x / Step];
}
