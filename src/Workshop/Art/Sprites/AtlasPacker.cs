using SkiaSharp;

namespace Foothold.Workshop.Art.Sprites;

/// Lays pictures in rows on square pages, tallest first.
public sealed class AtlasPacker(int size)
{
    const int Gap = 2;
    public readonly List<(string Name, int Page, int X, int Y, SKBitmap Picture, Vector2 Anchor)> Places = [];
    public int Pages { get; private set; } = 1;
    int x = Gap, y = Gap, row;

    public void Pack(IEnumerable<(string Name, SKBitmap Picture, Vector2 Anchor)> pictures)
    {
        foreach (var (name, picture, anchor) in pictures.OrderByDescending(p => p.Picture.Height).ThenBy(p => p.Name, StringComparer.Ordinal))
        {
            if (x + picture.Width + Gap > size)
                (x, y, row) = (Gap, y + row + Gap, 0);
            if (y + picture.Height + Gap > size)
                (Pages, x, y, row) = (Pages + 1, Gap, Gap, 0);
            Places.Add((name, Pages - 1, x, y, picture, anchor));
            x += picture.Width + Gap;
            row = Math.Max(row, picture.Height);
        }
    }

    /// Writes atlas-0.png and so on, and a list: name, page, x, y, width, height, anchor x, anchor y.
    public long Save(string folder)
    {
        Directory.CreateDirectory(folder);
        Parallel.For(0, Pages, page =>
        {
            using var sheet = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var canvas = new SKCanvas(sheet);
            canvas.Clear();
            foreach (var place in Places.Where(p => p.Page == page))
                canvas.DrawBitmap(place.Picture, place.X, place.Y, SKSamplingOptions.Default);
            using var file = File.Create(Path.Combine(folder, $"atlas-{page}.png"));
            sheet.Encode(file, SKEncodedImageFormat.Png, 100);
        });
        File.WriteAllLines(Path.Combine(folder, "atlas.tsv"), Places.Select(p => string.Join('\t', p.Name, p.Page, p.X, p.Y, p.Picture.Width, p.Picture.Height, (int)p.Anchor.X, (int)p.Anchor.Y)));
        return Enumerable.Range(0, Pages).Sum(page => new FileInfo(Path.Combine(folder, $"atlas-{page}.png")).Length);
    }
}
