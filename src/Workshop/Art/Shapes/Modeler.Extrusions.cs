using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Shapes;

/// <summary>Bevelled solids that grow out of a flat outline.</summary>
public sealed partial class Modeler
{
    const float SmoothCorner = 0.8f;

    /// <summary>A box standing on z, centred on x and y. topX and topY shrink its upper end, leanX shifts it.</summary>
    public void Box(
        float x,
        float y,
        float z,
        float sizeX,
        float sizeY,
        float sizeZ,
        Material paint,
        float bevel = 0.04f,
        float topX = 1,
        float topY = 1,
        float leanX = 0,
        float leanY = 0
    )
    {
        float a = sizeX / 2;
        float b = sizeY / 2;
        bevel = MathF.Min(bevel, MathF.Min(sizeZ, MathF.Min(sizeX, sizeY)) * 0.45f);
        At(x, y, z).Extrude([new(-a, -b), new(a, -b), new(a, b), new(-a, b)], sizeZ, paint, bevel, topX, topY, leanX, leanY);
    }

    /// <summary>A profile drawn in x (across) and z (up), pulled along y and centred on it: roofs, hulls, ramps.</summary>
    public void Prism(Vector2[] profile, float length, Material paint, float bevel = 0.04f) =>
        At(0, length / 2, 0, roll: 90).Extrude(profile, length, paint, bevel);

    /// <summary>A half barrel lying along y: huts, hangars, tunnel mouths.</summary>
    public void HalfBarrel(float x, float y, float z, float radius, float length, Material paint, float bevel = 0.04f, float squash = 1)
    {
        const int steps = 14;
        var arc = new Vector2[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            var angle = MathF.PI * i / steps;
            arc[i] = new(Trig.Cos(angle) * radius, Trig.Sin(angle) * radius * squash);
        }
        At(x, y, z).Prism(arc, length, paint, bevel);
    }

    /// <summary>The outline runs counter-clockwise in x and y and is pulled up to the given height.</summary>
    public void Extrude(
        Vector2[] outline,
        float height,
        Material paint,
        float bevel = 0.04f,
        float topX = 1,
        float topY = 1,
        float leanX = 0,
        float leanY = 0
    )
    {
        var n = outline.Length;
        var along = new Vector2[n];
        var outward = new Vector2[n];
        for (var i = 0; i < n; i++)
        {
            along[i] = Vector2.Normalize(outline[(i + 1) % n] - outline[i]);
            outward[i] = new(along[i].Y, -along[i].X);
        }

        Vector3 Place(Vector2 p, float z)
        {
            var t = z / height;
            return new(p.X * (1 + (topX - 1) * t) + leanX * t, p.Y * (1 + (topY - 1) * t) + leanY * t, z);
        }

        Vector2[] before = new Vector2[n];
        Vector2[] after = new Vector2[n];
        Vector2[] inset = new Vector2[n];
        Vector3[] face = new Vector3[n];
        Vector3[] normalBefore = new Vector3[n];
        Vector3[] normalAfter = new Vector3[n];
        for (var i = 0; i < n; i++)
        {
            var p = outline[i];
            var q = outline[(i + 1) % n];
            var side = Place(q, 0) - Place(p, 0);
            face[i] = Vector3.Normalize(Vector3.Cross(side, Place((p + q) / 2, height) - Place((p + q) / 2, 0)));
        }
        for (var i = 0; i < n; i++)
        {
            var last = (i + n - 1) % n;
            var bend = Vector2.Dot(outward[last], outward[i]);
            inset[i] = outline[i] - (outward[last] + outward[i]) * (bevel / MathF.Max(0.3f, 1 + bend));
            if (bend > SmoothCorner)
            {
                before[i] = after[i] = outline[i];
                normalBefore[i] = normalAfter[i] = Vector3.Normalize(face[last] + face[i]);
            }
            else
            {
                before[i] = outline[i] - along[last] * bevel;
                after[i] = outline[i] + along[i] * bevel;
                normalBefore[i] = face[last];
                normalAfter[i] = face[i];
            }
        }

        float low = bevel;
        float high = height - bevel;
        float travelled = 0;
        var slope = Vector3.Distance(Place(outline[0], 0), Place(outline[0], height)) / height;
        for (var i = 0; i < n; i++)
        {
            var next = (i + 1) % n;
            var length = Vector2.Distance(outline[i], outline[next]);
            Corner Side(Vector2 p, float z, Vector3 normal, float u) => MakeCorner(Place(p, z), normal, new(u, z * slope));
            Corner End(int at, float z) => MakeCorner(Place(inset[at], z), new(0, 0, z > 0 ? 1 : -1), inset[at]);
            Corner Rim(int at, float z, float u) => MakeCorner(Place(inset[at], z), new(0, 0, z > 0 ? 1 : -1), new(u, z * slope));

            Corner a = Side(after[i], low, normalAfter[i], travelled);
            Corner b = Side(before[next], low, normalBefore[next], travelled + length);
            Corner c = Side(before[next], high, normalBefore[next], travelled + length);
            Corner d = Side(after[i], high, normalAfter[i], travelled);
            Add(a, b, c, d, paint);
            Add(d, c, Rim(next, height, travelled + length), Rim(i, height, travelled), paint);
            Add(b, a, Rim(i, 0, travelled), Rim(next, 0, travelled + length), paint);
            if (before[i] != after[i])
            {
                Corner e = Side(before[i], low, normalBefore[i], travelled);
                Corner f = Side(before[i], high, normalBefore[i], travelled);
                Add(e, a, d, f, paint);
                Add(f, d, End(i, height), paint);
                Add(a, e, End(i, 0), paint);
            }
            travelled += length;
        }

        foreach (var (a, b, c) in EarClipping.Cut(inset))
        {
            foreach (var z in (ReadOnlySpan<float>)[0, height])
            {
                var up = new Vector3(0, 0, z > 0 ? 1 : -1);
                Add(
                    MakeCorner(Place(inset[a], z), up, inset[a]),
                    MakeCorner(Place(inset[b], z), up, inset[b]),
                    MakeCorner(Place(inset[c], z), up, inset[c]),
                    paint
                );
            }
        }
    }
}
