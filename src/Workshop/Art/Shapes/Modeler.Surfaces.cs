using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Shapes;

/// <summary>Free forms: cloth, boulders, leaves, sandbags.</summary>
public sealed partial class Modeler
{
    /// <summary>A thin sheet over u and v from 0 to 1.</summary>
    public void Sheet(int stepsU, int stepsV, Func<float, float, Vector3> surface, Material paint, float width = 1, float height = 1)
    {
        Corner At(int i, int j)
        {
            const float d = 0.01f;
            float u = (float)i / stepsU;
            float v = (float)j / stepsV;
            var inner = Math.Clamp(v, 2 * d, 1 - 2 * d);
            var normal = Vector3.Cross(surface(u + d, inner) - surface(u - d, inner), surface(u, inner + d) - surface(u, inner - d));
            return MakeCorner(surface(u, v), Vector3.Normalize(normal), new(u * width, v * height));
        }
        for (var i = 0; i < stepsU; i++)
        for (var j = 0; j < stepsV; j++)
            Add(At(i, j), At(i + 1, j), At(i + 1, j + 1), At(i, j + 1), paint);
    }

    /// <summary>A boulder cut by random planes, with soft edges between the facets.</summary>
    public void Boulder(float x, float y, float z, float sizeX, float sizeY, float sizeZ, Material paint, int seed, int cuts = 16)
    {
        var dice = new Dice(seed);
        var planes = new (Vector3 Normal, float Far)[cuts];
        for (var i = 0; i < cuts; i++)
            planes[i] = (dice.Direction(), dice.Between(0.62f, 0.95f));
        float Reach(Vector3 direction)
        {
            var nearest = 1f;
            foreach (var (normal, far) in planes)
                if (Vector3.Dot(direction, normal) is > 0.01f and var facing)
                    nearest = MathF.Min(nearest, far / facing);
            return nearest;
        }
        Vector3 Skin(float u, float v)
        {
            var (sinU, cosU) = Trig.SinCos(u * MathF.Tau);
            var (sinV, cosV) = Trig.SinCos((v - 0.5f) * MathF.PI);
            var direction = new Vector3(cosU * cosV, sinU * cosV, sinV);
            return direction * Reach(direction);
        }
        At(x, y, z).Stretched(sizeX, sizeY, sizeZ).At(0, 0, 0, 45, 90).Sheet(32, 18, Skin, paint);
    }

    /// <summary>Leaves spread over an ellipsoid. They borrow its normals, so the crown shades as one soft mass.</summary>
    public void Crown(
        float x,
        float y,
        float z,
        float radiusX,
        float radiusY,
        float radiusZ,
        Material paint,
        int leaves,
        float leafSize,
        int seed
    )
    {
        var dice = new Dice(seed);
        var radii = new Vector3(radiusX, radiusY, radiusZ);
        var centre = new Vector3(x, y, z);
        Ball(x, y, z, radiusX * 0.86f, radiusY * 0.86f, radiusZ * 0.86f, paint, sides: 12);
        for (var i = 0; i < leaves; i++)
        {
            var direction = dice.Direction();
            if (direction.Z < -0.55f)
                continue;
            var at = centre + direction * radii * dice.Between(0.88f, 1.04f);
            var normal = Vector3.Normalize(direction / radii);
            var lie = Vector3.Normalize(normal + dice.Direction() * 0.75f);
            var side = Vector3.Normalize(Vector3.Cross(lie, dice.Direction())) * leafSize * dice.Between(0.7f, 1.2f);
            var front = Vector3.Normalize(Vector3.Cross(lie, side)) * leafSize * dice.Between(0.7f, 1.2f);
            var shade = Vector3.Normalize(normal + lie * 0.35f);
            var tone = new Vector2(dice.Between(0, 1), direction.Z);
            Add(
                MakeCorner(at - side, shade, tone),
                MakeCorner(at - front * 0.7f, shade, tone),
                MakeCorner(at + side, shade, tone),
                MakeCorner(at + front * 0.7f, shade, tone),
                paint
            );
        }
    }

    /// <summary>One drooping fir twig: a narrow pointed leaf from the trunk outwards.</summary>
    public void Needles(float length, float rise, float width, float tone, Material paint)
    {
        var normal = Vector3.Normalize(new Vector3(0.55f, 0, 0.8f));
        Corner At(float x, float y, float z, float height) => MakeCorner(new(x, y, z), normal, new(tone, height));
        Add(
            At(0, 0, rise, 0.4f),
            At(length * 0.62f, -width, rise * 0.2f, 0.5f),
            At(length, 0, -0.05f, 0.9f),
            At(length * 0.62f, width, rise * 0.2f, 0.5f),
            paint
        );
    }

    public void Sandbag(float x, float y, float z, float yaw, Material paint, float length = 0.3f)
    {
        At(x, y, z, yaw).Box(0, 0, 0, length, 0.2f, 0.145f, paint, 0.055f);
    }

    /// <summary>A curved or straight wall of sandbags between two points, laid like bricks.</summary>
    public void SandbagWall(Vector2 from, Vector2 to, int rows, Material paint)
    {
        var along = to - from;
        var length = along.Length();
        var yaw = Trig.Atan2(along.Y, along.X) * 180 / MathF.PI;
        var count = Math.Max(1, (int)MathF.Round(length / 0.28f));
        for (var row = 0; row < rows; row++)
        for (var i = 0; i < count - row % 2; i++)
        {
            var at = from + along * ((i + 0.5f + row % 2 * 0.5f) / count);
            Sandbag(at.X, at.Y, row * 0.125f, yaw + ((i * 7 + row * 3) % 5 - 2) * 2.5f, paint, length / count * 1.06f);
        }
    }

    public void SandbagRing(float x, float y, float radius, int rows, Material paint, float from = 0, float sweep = 360)
    {
        var count = Math.Max(3, (int)MathF.Round(radius * sweep * MathF.PI / 180 / 0.28f));
        for (var row = 0; row < rows; row++)
        for (var i = 0; i < count; i++)
        {
            var degrees = from + sweep * (i + row % 2 * 0.5f) / count;
            var angle = degrees * MathF.PI / 180;
            Sandbag(x + Trig.Cos(angle) * radius, y + Trig.Sin(angle) * radius, row * 0.125f, degrees + 90, paint, 0.31f);
        }
    }
}
