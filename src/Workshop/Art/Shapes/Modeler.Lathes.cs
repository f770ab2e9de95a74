using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Shapes;

/// <summary>Round things: every shape here is a profile rotated around a vertical axis.</summary>
public sealed partial class Modeler
{
    public void Cylinder(
        float x,
        float y,
        float z,
        float radius,
        float height,
        Material paint,
        float bevel = 0.03f,
        float top = 1,
        int sides = 20
    )
    {
        bevel = MathF.Min(bevel, MathF.Min(radius * top, height) * 0.45f);
        At(x, y, z).Lathe([new(0, 0), new(radius, 0), new(radius * top, height), new(0, height)], paint, bevel, sides);
    }

    public void Cone(float x, float y, float z, float radius, float height, Material paint, int sides = 20) =>
        At(x, y, z).Lathe([new(0, 0), new(radius, 0), new(0.001f, height)], paint, 0.015f, sides);

    public void Ball(
        float x,
        float y,
        float z,
        float radiusX,
        float radiusY,
        float radiusZ,
        Material paint,
        float fromBelow = -1,
        int sides = 16
    )
    {
        const int steps = 10;
        var profile = new Vector2[steps + 1];
        var start = Trig.Asin(Math.Clamp(fromBelow, -1, 1));
        for (var i = 0; i <= steps; i++)
        {
            var angle = start + (MathF.PI / 2 - start) * i / steps;
            profile[i] = new(MathF.Max(0, Trig.Cos(angle)), Trig.Sin(angle));
        }
        At(x, y, z).Stretched(radiusX, radiusY, radiusZ).Lathe(profile, paint, 0, sides);
    }

    /// <summary>A round bar between two points: poles, barrels, beams, cables.</summary>
    public void Rod(Vector3 from, Vector3 to, float radius, Material paint, float top = 1, int sides = 10)
    {
        var up = Vector3.Normalize(to - from);
        var side = Vector3.Normalize(Vector3.Cross(MathF.Abs(up.Z) > 0.9f ? Vector3.UnitX : Vector3.UnitZ, up));
        var front = Vector3.Cross(up, side);
        Within(new Matrix4x4(side.X, side.Y, side.Z, 0, front.X, front.Y, front.Z, 0, up.X, up.Y, up.Z, 0, from.X, from.Y, from.Z, 1))
            .Cylinder(0, 0, 0, radius, Vector3.Distance(from, to), paint, radius * 0.3f, top, sides);
    }

    /// <summary>A square bar between two points.</summary>
    public void Beam(Vector3 from, Vector3 to, float thick, Material paint) => Rod(from, to, thick * 0.7f, paint, 1, 4);

    /// <summary>The profile lists radius and height from bottom to top. Sharp corners get a bevel.</summary>
    public void Lathe(Vector2[] profile, Material paint, float bevel = 0.02f, int sides = 20)
    {
        var points = new List<(Vector2 At, Vector2 Normal)>();
        for (var i = 0; i < profile.Length; i++)
        {
            var into = i > 0 ? Vector2.Normalize(profile[i] - profile[i - 1]) : default;
            var from = i < profile.Length - 1 ? Vector2.Normalize(profile[i + 1] - profile[i]) : default;
            if (i == 0 || i == profile.Length - 1)
            {
                var only = i == 0 ? from : into;
                points.Add((profile[i], new(only.Y, -only.X)));
            }
            else if (Vector2.Dot(into, from) > 0.75f)
            {
                var mean = Vector2.Normalize(into + from);
                points.Add((profile[i], new(mean.Y, -mean.X)));
            }
            else
            {
                points.Add((profile[i] - into * bevel, new(into.Y, -into.X)));
                points.Add((profile[i] + from * bevel, new(from.Y, -from.X)));
            }
        }

        var widest = profile.Max(p => p.X);
        var travelled = 0f;
        for (var i = 0; i + 1 < points.Count; i++)
        {
            var (low, high) = (points[i], points[i + 1]);
            var length = Vector2.Distance(low.At, high.At);
            for (var s = 0; s < sides; s++)
            {
                Corner Turned((Vector2 At, Vector2 Normal) p, int side, float v)
                {
                    var (sin, cos) = Trig.SinCos(MathF.Tau * side / sides);
                    return MakeCorner(
                        new(cos * p.At.X, sin * p.At.X, p.At.Y),
                        new(cos * p.Normal.X, sin * p.Normal.X, p.Normal.Y),
                        new(MathF.Tau * side / sides * widest, v)
                    );
                }
                Add(
                    Turned(low, s, travelled),
                    Turned(low, s + 1, travelled),
                    Turned(high, s + 1, travelled + length),
                    Turned(high, s, travelled + length),
                    paint
                );
            }
            travelled += length;
        }
    }
}
