using SkiaSharp;

namespace Foothold.Client;

/// <summary>Strengths as a shape with one corner for each.</summary>
public sealed class StatShape : Graphic
{
    const float Ring = .25f;

    /// <summary>How far each corner reaches, from 0 to 1, beginning at the top.</summary>
    public readonly float[] VertexDistances = new float[5];

    protected override void Paint(Painter painter, SKRect place)
    {
        var canvas = painter.Canvas;
        using var line = Look.Stroke(Look.PaperEdge, 3);
        for (var reach = Ring; reach <= 1; reach += Ring)
            using (var ring = Corners(place, _ => reach))
                canvas.DrawPath(ring, line);
        using var shape = Corners(place, i => VertexDistances[i]);
        using var face = Look.Flat(Look.Brass.Fade(.75f));
        using var edge = Look.Stroke(Look.Ink, 4.5f);
        canvas.DrawPath(shape, face);
        canvas.DrawPath(shape, edge);
    }

    SKPath Corners(SKRect place, Func<int, float> reach) =>
        Shapes.Build(path =>
        {
            for (var i = 0; i < VertexDistances.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / VertexDistances.Length);
                var corner = new SKPoint(place.MidX + sin * place.Width / 2 * reach(i), place.MidY - cos * place.Height / 2 * reach(i));
                if (i == 0)
                    path.MoveTo(corner);
                else
                    path.LineTo(corner);
            }
            path.Close();
        });
}
