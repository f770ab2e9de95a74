using SkiaSharp;

namespace Foothold.Client;

/// <summary>Draws strengths as a polygon with one corner each.</summary>
public sealed class StatShape : Graphic
{
    const float Ring = .25f;

    /// <summary>How far out each corner is, from 0 to 1, starting at the top.</summary>
    public readonly float[] VertexDistances = new float[5];

    protected override void Paint(Painter painter, SKRect area)
    {
        var canvas = painter.Canvas;
        using var line = Theme.Stroke(Theme.PaperEdge, 3);
        for (var reach = Ring; reach <= 1; reach += Ring)
            using (var ring = Corners(area, _ => reach))
                canvas.DrawPath(ring, line);
        using var shape = Corners(area, i => VertexDistances[i]);
        using var face = Theme.Flat(Theme.Brass.Fade(.75f));
        using var edge = Theme.Stroke(Theme.Ink, 4.5f);
        canvas.DrawPath(shape, face);
        canvas.DrawPath(shape, edge);
    }

    SKPath Corners(SKRect area, Func<int, float> reach) =>
        Shapes.Build(path =>
        {
            for (var i = 0; i < VertexDistances.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / VertexDistances.Length);
                var corner = new SKPoint(area.MidX + sin * area.Width / 2 * reach(i), area.MidY - cos * area.Height / 2 * reach(i));
                if (i == 0)
                    path.MoveTo(corner);
                else
                    path.LineTo(corner);
            }
            path.Close();
        });
}
