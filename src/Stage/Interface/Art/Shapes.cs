namespace Foothold.Stage;

/// <summary>Shorthand for the paths of icons.</summary>
public static class Shapes
{
    public static SKPath Svg(string data) => SKPath.ParseSvgPathData(data);

    public static SKPath Svg(PathText data) => Svg(data.Finish());

    public static SKPath Build(Action<SKPathBuilder> draw)
    {
        using var builder = new SKPathBuilder();
        draw(builder);
        return builder.Detach();
    }

    public static SKPath Poly(params float[] xy) => Build(b => b.AddPoly(Points(xy), true));

    public static SKPath Bar(float x, float y, float w, float h, float r = 4) =>
        Build(b => b.AddRoundRect(SKRect.Create(x, y, w, h), r, r));

    public static SKPath Disc(float cx, float cy, float r) => Oval(cx, cy, r, r);

    public static SKPath Oval(float cx, float cy, float rx, float ry) =>
        Build(b => b.AddOval(new SKRect(cx - rx, cy - ry, cx + rx, cy + ry)));

    public static SKPath Star(float cx, float cy, float r, float inner = .48f, int points = 5) =>
        Build(b =>
            b.AddPoly(
                [
                    .. Enumerable
                        .Range(0, points * 2)
                        .Select(i =>
                        {
                            double a = Math.PI * i / points - Math.PI / 2;
                            double d = i % 2 == 0 ? r : r * inner;
                            return new SKPoint(cx + (float)(Math.Cos(a) * d), cy + (float)(Math.Sin(a) * d));
                        }),
                ],
                true
            )
        );

    public static SKPath Cog(float cx, float cy, float r, int teeth = 8)
    {
        var points = new List<SKPoint>();
        for (int i = 0; i < teeth; i++)
            foreach (var (turn, d) in new[] { (-.30, .76), (-.19, 1.0), (.19, 1.0), (.30, .76) })
            {
                double a = (i + turn) * 2 * Math.PI / teeth - Math.PI / 2;
                points.Add(new(cx + (float)(Math.Cos(a) * r * d), cy + (float)(Math.Sin(a) * r * d)));
            }
        return Build(b => b.AddPoly([.. points], true));
    }

    public static SKPath Hole(this SKPath path, SKPath hole)
    {
        var both = Build(b =>
        {
            b.AddPath(path);
            b.AddPath(hole);
        });
        both.FillType = SKPathFillType.EvenOdd;
        return both;
    }

    public static SKPath Turn(this SKPath path, float degrees, float cx = 48, float cy = 48)
    {
        path.Transform(SKMatrix.CreateRotationDegrees(degrees, cx, cy));
        return path;
    }

    public static SKPath Mirror(this SKPath path)
    {
        path.Transform(SKMatrix.CreateScale(-1, 1, 48, 0));
        return path;
    }

    public static SKPath Line(float width, params float[] xy)
    {
        using var spine = Build(b => b.AddPoly(Points(xy), false));
        using var pen = Theme.Stroke(SKColors.Black, width);
        return pen.GetFillPath(spine)!;
    }

    static SKPoint[] Points(float[] xy) => [.. Enumerable.Range(0, xy.Length / 2).Select(i => new SKPoint(xy[i * 2], xy[i * 2 + 1]))];
}
