namespace Foothold.Stage;

/// <summary>
/// Draws parts in the style of an enamel badge: one dark outline around everything, a gradient, and light from above.
/// </summary>
public static class Icon
{
    public const float Size = 96;
    const float OutlineWidth = 11;
    const float PartOutlineWidth = 5;

    public static void Draw(SKCanvas c, string name, float cx, float cy, float size, bool outline = true) =>
        Draw(c, Icons.Find(name) ?? Icons.Unknown, cx, cy, size, outline);

    public static void Draw(SKCanvas c, Part[] parts, float cx, float cy, float size, bool outline = true)
    {
        float thin = size > 72 ? MathF.Sqrt(72 / size) : 1;
        c.Save();
        c.Translate(cx - size / 2, cy - size / 2);
        c.Scale(size / Size);
        if (outline)
        {
            using var ink = Theme.Stroke(Theme.Ink, OutlineWidth * thin);
            foreach (var part in parts.Where(p => p.Raised))
                c.DrawPath(part.Path, ink);
        }
        foreach (var part in parts)
            Paint(c, part, thin);
        c.Restore();
    }

    static void Paint(SKCanvas c, Part part, float thin)
    {
        if (!part.Raised)
        {
            using var flat = Theme.Flat(part.Color);
            c.DrawPath(part.Path, flat);
            return;
        }
        using (var ink = Theme.Stroke(Theme.Ink, PartOutlineWidth * thin))
            c.DrawPath(part.Path, ink);
        using (var fill = Theme.Down(part.Bounds, part.Color.Lighter(.18f), part.Color, part.Color.Darker(.22f)))
            c.DrawPath(part.Path, fill);
        c.Save();
        c.ClipPath(part.Path, antialias: true);
        Rim(c, part.Path, 3.5f * thin, SKColors.White.Fade(.5f));
        Rim(c, part.Path, -4 * thin, Theme.Ink.Fade(.2f));
        c.Restore();
    }

    static void Rim(SKCanvas c, SKPath path, float dy, SKColor color)
    {
        using var rest = new SKPath(path);
        rest.Transform(SKMatrix.CreateTranslation(0, dy));
        rest.FillType = path.FillType == SKPathFillType.EvenOdd ? SKPathFillType.InverseEvenOdd : SKPathFillType.InverseWinding;
        using var paint = Theme.Flat(color);
        c.DrawPath(rest, paint);
    }
}
