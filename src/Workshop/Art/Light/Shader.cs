using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Light;

/// <summary>
/// Lights one point: soft sun, sky, and light reflected by neighbouring parts and by the ground. Rays are the most expensive
/// part, so all coats of a shape share them.
/// </summary>
public sealed class Shader
{
    /// <summary>
    /// How many points on the sun's disc and directions into the sky there are: each sample of a pixel uses another one.
    /// </summary>
    public const int SampleCount = 16;

    /// <summary>The same for the ground, whose wide soft shadows need finer steps.</summary>
    public const int GroundSampleCount = 64;

    /// <summary>How close a part has to be to darken the ground without blocking the sun.</summary>
    public const float GroundReach = 1;

    const float GoldenAngle = 2.399963f;

    // The distances up to which other parts reflect light, and up to which they can block the sun
    const float ReflectionReach = 3.5f;
    const float SunDistance = 60;

    static readonly Vector3[] skyDirections = SpreadOverHemisphere(SampleCount);
    static readonly Vector3[] groundSkyDirections = SpreadOverHemisphere(GroundSampleCount);

    readonly Triangle[] triangles;
    readonly Coat[] coats;
    readonly BoundsTree tree;
    readonly LightRig rig;
    readonly Vector3 back;
    readonly Vector3 halfway;
    readonly Vector3[] sunPoints;
    readonly Vector3[] groundSunPoints;

    public Shader(Triangle[] triangles, Coat[] coats, BoundsTree tree, LightRig rig, Camera camera)
    {
        this.triangles = triangles;
        this.coats = coats;
        this.tree = tree;
        this.rig = rig;
        back = camera.Back;
        ToSun = camera.LightDirection(rig.SunBearing, rig.SunHeight);
        halfway = Vector3.Normalize(ToSun + back);
        sunPoints = SunDisc(SampleCount);
        groundSunPoints = SunDisc(GroundSampleCount);
    }

    public Vector3 ToSun { get; }

    Vector3[] SunDisc(int count)
    {
        var side = Vector3.Normalize(Vector3.Cross(ToSun, Vector3.UnitZ));
        var above = Vector3.Cross(side, ToSun);
        var disc = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            var r = MathF.Sqrt((i + 0.5f) / count) * rig.SunRadius;
            disc[i] = Vector3.Normalize(ToSun + side * (cos * r) + above * (sin * r));
        }
        return disc;
    }

    /// <summary>
    /// Directions over the upper hemisphere, denser towards the top, matching the way a matt surface gathers light.
    /// </summary>
    static Vector3[] SpreadOverHemisphere(int count)
    {
        var directions = new Vector3[count];
        for (var i = 0; i < count; i++)
        {
            var r = MathF.Sqrt((i + 0.5f) / count);
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            directions[i] = new(cos * r, sin * r, MathF.Sqrt(MathF.Max(0, 1 - r * r)));
        }
        return directions;
    }

    /// <summary>Calculates the colour of a point, for each coat.</summary>
    public void Light(in Hit hit, Vector3 at, int sample, Span<Vector3> colours)
    {
        ref readonly var t = ref triangles[hit.Triangle];
        float u = hit.U;
        float v = hit.V;
        float w = 1 - u - v;
        var blended = t.A.Normal * w + t.B.Normal * u + t.C.Normal * v;
        var length = blended.Length();
        var normal = blended / length;
        var flat = Vector3.Normalize(Vector3.Cross(t.B.At - t.A.At, t.C.At - t.A.At));
        if (Vector3.Dot(flat, back) < 0)
            flat = -flat;
        var leafy = coats[0][hit.Triangle].Leafy;
        if (Vector3.Dot(normal, flat) < 0 && !leafy)
            normal = -normal;

        var spot = new Spot(at, normal, t.A.Uv * w + t.B.Uv * u + t.C.Uv * v);
        Span<Look> looks = stackalloc Look[coats.Length];
        for (var i = 0; i < coats.Length; i++)
            looks[i] = coats[i].At(hit.Triangle, at).GetLook(spot);
        if (looks[0].Tilt != default)
            normal = ApplyTilt(t, normal, looks[0].Tilt);

        var from = at + flat * 0.004f;
        var facing = Vector3.Dot(normal, ToSun);
        if (leafy)
            facing = facing * 0.75f + 0.25f;
        var direct =
            facing > 0 && (leafy || Vector3.Dot(flat, ToSun) > 0) && !tree.IsBlocked(from, sunPoints[sample], SunDistance) ? facing : 0;

        FindIncomingLight(from, normal, skyDirections[sample], colours);

        var worn = Noise.Ramp(0.04f, 0.25f, 1 - length);
        var depth = 0.78f + 0.22f * Noise.Ramp(-0.1f, 0.7f, at.Z);
        var shining = direct > 0 ? MathF.Max(0, Vector3.Dot(normal, halfway)) : 0;
        var edgeOn = MathF.Pow(1 - MathF.Max(0, Vector3.Dot(normal, back)), 4);
        var sky = SkyAt(Vector3.Reflect(-back, normal));
        for (var i = 0; i < coats.Length; i++)
        {
            var paint = coats[i].At(hit.Triangle, at);
            ref readonly var look = ref looks[i];
            var colour = Vector3.Lerp(look.Colour, look.Colour * 1.5f + new Vector3(0.06f), worn * paint.Wear) * depth;
            var matt = colour * (rig.Sun * direct + colours[i]) * (1 - 0.5f * paint.Metal);
            var shine = MathF.Pow(shining, float.Lerp(6, 90, look.Gloss)) * look.Gloss * look.Gloss * 2;
            var mirrored = sky * (look.Gloss * (0.12f + 0.5f * edgeOn) + paint.Metal * 0.35f);
            colours[i] = matt + (rig.Sun * shine + mirrored) * Vector3.Lerp(Vector3.One, colour * 2, paint.Metal) + paint.Glow;
        }
    }

    /// <summary>How dark the ground is at a point that the model does not cover, from 0 to 1.</summary>
    public float GroundShadow(Vector3 at, int sample)
    {
        var from = at + Vector3.UnitZ * 0.002f;
        var sun = tree.IsBlocked(from, groundSunPoints[sample], SunDistance) ? 0 : 1f;
        var open = tree.FindNearest(from, groundSkyDirections[sample], GroundReach, out var hit) ? hit.Distance / GroundReach : 1;
        return 1 - (sun * 0.62f + open * 0.38f);
    }

    /// <summary>Finds the light that arrives from one direction of the hemisphere above a surface, for each coat.</summary>
    void FindIncomingLight(Vector3 from, Vector3 normal, Vector3 direction, Span<Vector3> light)
    {
        var sign = normal.Z >= 0 ? 1f : -1f;
        var a = -1 / (sign + normal.Z);
        var b = normal.X * normal.Y * a;
        var side = new Vector3(1 + sign * normal.X * normal.X * a, sign * b, -sign * normal.X);
        var front = new Vector3(b, sign + normal.Y * normal.Y * a, -normal.Y);
        var to = side * direction.X + front * direction.Y + normal * direction.Z;

        var floor = to.Z < -0.01f ? -from.Z / to.Z : float.MaxValue;
        if (tree.FindNearest(from, to, MathF.Min(ReflectionReach, floor), out var hit))
        {
            var falling = rig.Sun * MathF.Max(0, Vector3.Dot(triangles[hit.Triangle].A.Normal, ToSun)) * 0.4f + rig.SkyAround * 0.45f;
            var sky = SkyAt(to);
            var far = 0.35f * hit.Distance / ReflectionReach;
            for (var i = 0; i < light.Length; i++)
            {
                var paint = coats[i][hit.Triangle];
                light[i] = Vector3.Lerp(paint.Colour * falling + paint.Glow * 0.5f, sky, far);
            }
            return;
        }
        var open = floor < ReflectionReach * 3 ? rig.Ground * float.Lerp(0.45f, 1, MathF.Min(1, floor / 1.5f)) : SkyAt(to);
        light.Fill(open);
    }

    Vector3 SkyAt(Vector3 direction) =>
        direction.Z < 0
            ? Vector3.Lerp(rig.SkyAround, rig.Ground, MathF.Min(1, -direction.Z * 4))
            : Vector3.Lerp(rig.SkyAround, rig.SkyAbove, direction.Z);

    /// <summary>Tilts a normal along the triangle's texture coordinates, as a pattern demands.</summary>
    static Vector3 ApplyTilt(in Triangle t, Vector3 normal, Vector2 tilt)
    {
        var e = t.B.At - t.A.At;
        var f = t.C.At - t.A.At;
        var p = t.B.Uv - t.A.Uv;
        var q = t.C.Uv - t.A.Uv;
        var area = p.X * q.Y - p.Y * q.X;
        if (MathF.Abs(area) < 1e-9f)
            return normal;
        var alongU = Vector3.Normalize((e * q.Y - f * p.Y) / area);
        var alongV = Vector3.Normalize((f * p.X - e * q.X) / area);
        return Vector3.Normalize(normal - alongU * tilt.X - alongV * tilt.Y);
    }
}
