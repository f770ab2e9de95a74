using Foothold.Workshop.Art.Effects;

namespace Foothold.Workshop.Art.Pages;

/// Up to eight frames of every effect, on the ground they are seen on.
public static class EffectSheet
{
    const int Shown = 8;

    public static void Lay(Page page, float top)
    {
        float x = 24, y = top, row = 0;
        foreach (var (book, corner, size) in Library.All().Select(Measured).OrderByDescending(b => b.Size.Y))
        {
            var scale = MathF.Min(1, 130 / size.X);
            var step = size.X * scale + 6;
            if (x + step * Shown > page.Picture.Width)
                (x, y, row) = (24, y + row + 30, 0);
            for (var i = 0; i < Shown; i++)
                page.PutFrame(book.At(i / (float)Shown), x + i * step + corner.X * scale, y + corner.Y * scale, scale);
            page.Label($"{book.Name}, {book.Frames.Length} frames", x + step * Shown / 2, y - 5, 14);
            x += step * Shown + 34;
            row = MathF.Max(row, size.Y * scale);
        }
    }

    static (Flipbook Book, Vector2 Corner, Vector2 Size) Measured(Recipe recipe)
    {
        var book = recipe.Make();
        var layers = book.Frames.SelectMany(f => (Layer?[])[f.Body, f.Glow]).OfType<Layer>().ToList();
        var corner = new Vector2(layers.Max(l => l.Anchor.X), layers.Max(l => l.Anchor.Y));
        return (book, corner, corner + new Vector2(layers.Max(l => l.Picture.Width - l.Anchor.X), layers.Max(l => l.Picture.Height - l.Anchor.Y)));
    }
}
