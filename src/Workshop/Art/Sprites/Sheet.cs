using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art.Sprites;

/// <summary>All pictures of one thing in one file, arranged in rows.</summary>
public sealed class Sheet(string name)
{
    readonly List<(string[] Names, Picture Picture, float PixelsPerUnit)> pictures = [];

    /// <summary>One picture may have several names.</summary>
    public void Add(Picture picture, float pixelsPerUnit, params string[] names)
    {
        if (picture.Crop() is { } cropped)
            pictures.Add((names, cropped, pixelsPerUnit));
    }

    public void AddTo(Product product)
    {
        if (pictures.Count == 0)
            return;
        pictures.Sort(
            (a, b) =>
                b.Picture.Height != a.Picture.Height ? b.Picture.Height - a.Picture.Height : string.CompareOrdinal(a.Names[0], b.Names[0])
        );
        var maxWidth = Math.Max(
            pictures.Max(p => p.Picture.Width),
            (int)MathF.Sqrt(pictures.Sum(p => p.Picture.Width * p.Picture.Height) * 1.1f)
        );
        var places = new (int X, int Y)[pictures.Count];
        int x = 0;
        int y = 0;
        int rowHeight = 0;
        int width = 0;
        for (var i = 0; i < places.Length; i++)
        {
            var picture = pictures[i].Picture;
            if (x + picture.Width > maxWidth)
            {
                x = 0;
                y = y + rowHeight;
                rowHeight = 0;
            }
            places[i] = (x, y);
            x = x + picture.Width;
            rowHeight = Math.Max(rowHeight, picture.Height);
            width = Math.Max(width, x);
        }
        var page = new Picture(width, y + rowHeight, new uint[width * (y + rowHeight)], default);
        for (var i = 0; i < places.Length; i++)
        {
            var (names, picture, scale) = pictures[i];
            var (left, top) = places[i];
            for (var line = 0; line < picture.Height; line++)
                picture.Row(line).CopyTo(page.Row(top + line)[left..]);
            foreach (var each in names)
                product.Add("index.tsv", each, name, left, top, picture.Width, picture.Height, picture.Anchor.X, picture.Anchor.Y, scale);
        }
        product.Files.Add(($"{name}.png", page.ToPng()));
    }
}
