using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Art.Sprites;

namespace Foothold.Workshop.Art.Light;

/// Lights one point: soft sun, sky, and light thrown back by neighbouring parts and by the ground.
public sealed class Shader
{
    /// A pixel looks at the sun's disc this many times. The ground looks four times as often and is blurred later.
    public const int Turns = 16, GroundTurns = 64;
    const int Feelers = 2;
    const float GoldenAngle = 2.399963f;
    const float Reach = 3.5f;
    public const float GroundReach = 1;

    readonly Triangle[] triangles;
    readonly BoundsTree tree;
    readonly LightRig rig;
    readonly Vector3 toSun, back, halfway;
    readonly Vector3[] suns, groundSuns;
    static readonly Vector3[] around = Spread(Turns * Feelers), aroundGround = Spread(GroundTurns * Feelers);

    public Shader(Triangle[] triangles, BoundsTree tree, LightRig rig, GameCamera camera)
    {
        (this.triangles, this.tree, this.rig, back) = (triangles, tree, rig, camera.Back);
        toSun = camera.Towards(rig.SunBearing, rig.SunHeight);
        halfway = Vector3.Normalize(toSun + back);
        suns = SunDisc(Turns);
        groundSuns = SunDisc(GroundTurns);
    }

    Vector3[] SunDisc(int count)
    {
        var side = Vector3.Normalize(Vector3.Cross(toSun, Vector3.UnitZ));
        var above = Vector3.Cross(side, toSun);
        var disc = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            var r = MathF.Sqrt((i + 0.5f) / count) * rig.SunRadius;
            disc[i] = Vector3.Normalize(toSun + side * (cos * r) + above * (sin * r));
        }
        return disc;
    }

    public Vector3 ToSun => toSun;

    /// Directions over the upper half, denser towards the top, as a matt surface gathers light.
    static Vector3[] Spread(int count)
    {
        var ways = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var r = MathF.Sqrt((i + 0.5f) / count);
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            ways[i] = new(cos * r, sin * r, MathF.Sqrt(MathF.Max(0, 1 - r * r)));
        }
        return ways;
    }

    public Vector3 Light(in Hit hit, Vector3 at, int turn)
    {
        ref readonly var t = ref triangles[hit.Triangle];
        float u = hit.U, v = hit.V, w = 1 - u - v;
        var blended = t.A.Normal * w + t.B.Normal * u + t.C.Normal * v;
        var length = blended.Length();
        var normal = blended / length;
        var flat = Vector3.Normalize(Vector3.Cross(t.B.At - t.A.At, t.C.At - t.A.At));
        if (Vector3.Dot(flat, back) < 0)
            flat = -flat;
        if (Vector3.Dot(normal, flat) < 0 && !t.Paint.Leafy)
            normal = -normal;

        var look = t.Paint.LookAt(new Spot(at, normal, t.A.Uv * w + t.B.Uv * u + t.C.Uv * v));
        if (look.Tilt != default)
            normal = Lean(t, normal, look.Tilt);

        var worn = Noise.Ramp(0.04f, 0.25f, 1 - length) * t.Paint.Wear;
        var colour = Vector3.Lerp(look.Colour, look.Colour * 1.5f + new Vector3(0.06f), worn);
        colour *= 0.78f + 0.22f * Noise.Ramp(-0.1f, 0.7f, at.Z);

        var from = at + flat * 0.004f;
        var direct = 0f;
        var facing = Vector3.Dot(normal, toSun);
        if (t.Paint.Leafy)
            facing = facing * 0.75f + 0.25f;
        if (facing > 0 && (t.Paint.Leafy || Vector3.Dot(flat, toSun) > 0) && !tree.Blocked(from, suns[turn], 60))
            direct = facing;

        var gathered = Vector3.Zero;
        for (var i = 0; i < Feelers; i++)
            gathered += Gather(from, normal, around[turn + i * Turns]);
        gathered /= Feelers;

        var matt = colour * (rig.Sun * direct + gathered) * (1 - 0.5f * t.Paint.Metal);
        var sharpness = float.Lerp(6, 90, look.Gloss);
        var shine = direct > 0 ? MathF.Pow(MathF.Max(0, Vector3.Dot(normal, halfway)), sharpness) * look.Gloss * look.Gloss * 2 : 0;
        var edgeOn = MathF.Pow(1 - MathF.Max(0, Vector3.Dot(normal, back)), 4);
        var mirrored = SkyAt(Vector3.Reflect(-back, normal)) * (look.Gloss * (0.12f + 0.5f * edgeOn) + t.Paint.Metal * 0.35f);
        var tint = Vector3.Lerp(Vector3.One, colour * 2, t.Paint.Metal);
        return matt + (rig.Sun * shine + mirrored) * tint + t.Paint.Glow;
    }

    /// How dark the ground is at a point that the model does not cover, from 0 to 1.
    public float GroundShadow(Vector3 at, int turn)
    {
        var from = at + Vector3.UnitZ * 0.002f;
        var sun = tree.Blocked(from, groundSuns[turn], 60) ? 0 : 1f;
        var open = 0f;
        for (var i = 0; i < Feelers; i++)
            open += tree.Nearest(from, aroundGround[turn + i * GroundTurns], GroundReach, out var hit) ? hit.Distance / GroundReach : 1;
        return 1 - (sun * 0.62f + open / Feelers * 0.38f);
    }

    Vector3 Gather(Vector3 from, Vector3 normal, Vector3 way)
    {
        var sign = normal.Z >= 0 ? 1f : -1f;
        var a = -1 / (sign + normal.Z);
        var b = normal.X * normal.Y * a;
        var side = new Vector3(1 + sign * normal.X * normal.X * a, sign * b, -sign * normal.X);
        var front = new Vector3(b, sign + normal.Y * normal.Y * a, -normal.Y);
        var to = side * way.X + front * way.Y + normal * way.Z;

        var floor = to.Z < -0.01f ? -from.Z / to.Z : float.MaxValue;
        if (tree.Nearest(from, to, MathF.Min(Reach, floor), out var hit))
        {
            ref readonly var t = ref triangles[hit.Triangle];
            var sunny = MathF.Max(0, Vector3.Dot(t.A.Normal, toSun));
            var thrown = t.Paint.Colour * (rig.Sun * sunny * 0.4f + rig.SkyAround * 0.45f) + t.Paint.Glow * 0.5f;
            return Vector3.Lerp(thrown, SkyAt(to), 0.35f * hit.Distance / Reach);
        }
        return floor < Reach * 3 ? rig.Ground * float.Lerp(0.45f, 1, MathF.Min(1, floor / 1.5f)) : SkyAt(to);
    }

    Vector3 SkyAt(Vector3 way) => way.Z < 0
        ? Vector3.Lerp(rig.SkyAround, rig.Ground, MathF.Min(1, -way.Z * 4))
        : Vector3.Lerp(rig.SkyAround, rig.SkyAbove, way.Z);

    static Vector3 Lean(in Triangle t, Vector3 normal, Vector2 tilt)
    {
        var (e, f) = (t.B.At - t.A.At, t.C.At - t.A.At);
        var (p, q) = (t.B.Uv - t.A.Uv, t.C.Uv - t.A.Uv);
        var area = p.X * q.Y - p.Y * q.X;
        if (MathF.Abs(area) < 1e-9f)
            return normal;
        var alongU = Vector3.Normalize((e * q.Y - f * p.Y) / area);
        var alongV = Vector3.Normalize((f * p.X - e * q.X) / area);
        return Vector3.Normalize(normal - alongU * tilt.X - alongV * tilt.Y);
    }
}
