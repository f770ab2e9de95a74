using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>
/// The ground: beach, meadow and rock, wherever it is higher than the water at 0. It consists of small pieces near the viewer
/// and large ones farther away, which look the same from there.
/// </summary>
public sealed class Land(Func<Vector2, float> height)
{
    static readonly Vector3 sand = Tone.Hex("d9bb80");
    static readonly Vector3 wet = Tone.Hex("9c7f52");
    static readonly Vector3 grassDeep = Tone.Hex("4f7434");
    static readonly Vector3 grass = Tone.Hex("6f9340");
    static readonly Vector3 grassDry = Tone.Hex("9aa552");
    static readonly Vector3 rock = Tone.Hex("8f887c");
    static readonly Vector3 rockDark = Tone.Hex("5d5750");
    static readonly Vector3 earth = Tone.Hex("a07f50");
    static readonly Vector3 earthDark = Tone.Hex("71552f");
    static readonly Vector3 slab = Tone.Hex("a8a08c");

    /// <summary>How high the beach reaches.</summary>
    public float Beach { get; init; } = 0.7f;

    /// <summary>Footpaths and roads, through these points.</summary>
    public Vector2[][] Roads { get; init; } = [];
    public float RoadWidth { get; init; } = 1.6f;

    /// <summary>Places where the ground is paved.</summary>
    public Func<Vector2, bool> Paved { get; init; } = _ => false;

    public float Height(Vector2 at) => height(at);

    /// <summary>A point on the ground.</summary>
    public Vector3 On(float x, float y) => new(x, y, height(new(x, y)));

    /// <summary>A modeler for building something on the ground at this place.</summary>
    public Modeler Stand(Modeler m, float x, float y, float yaw = 0, float scale = 1) => m.At(On(x, y), yaw).At(0, 0, 0, scale: scale);

    public void Build(Modeler m, Eye eye)
    {
        var middle = MathF.Atan2(eye.Forward.Y, eye.Forward.X);
        var half = eye.FieldOfView * MathF.PI / 360 + 0.35f;
        m.Sheet(
            420,
            260,
            (u, v) =>
            {
                var (sin, cos) = MathF.SinCos(middle + half * (1 - 2 * u));
                var far = 1.5f * MathF.Pow(220, v);
                return On(eye.At.X + cos * far, eye.At.Y + sin * far);
            },
            new Material(grass, 0.04f, 0, 0).With(Paint)
        );
    }

    void Paint(in Spot spot, ref Look look)
    {
        var at = new Vector2(spot.At.X, spot.At.Y);
        float broad = Noise.Cloudy(new(at * 0.16f, 1));
        float fine = Noise.Cloudy(new(at * 1.3f, 5));
        float grain = Noise.Smooth(new(at * 9, 2));
        var colour = Vector3.Lerp(
            Vector3.Lerp(grassDeep, grass, Noise.Ramp(0.3f, 0.55f, broad)),
            grassDry,
            0.8f * Noise.Ramp(0.55f, 0.8f, broad)
        );
        colour *= 0.84f + 0.22f * fine + 0.14f * grain;
        var steep = Noise.Ramp(0.86f, 0.7f, MathF.Abs(spot.Normal.Z) + (fine - 0.5f) * 0.2f);
        var layers = Noise.Cloudy(new Vector3(at * 0.5f, spot.At.Z * 2.4f));
        var crack = Noise.Ramp(0.004f, 0.035f, MathF.Abs(Noise.Cloudy(new Vector3(at * 0.9f, spot.At.Z * 0.7f)) - 0.5f));
        colour = Vector3.Lerp(colour, Vector3.Lerp(rockDark, rock, Noise.Ramp(0.3f, 0.65f, layers)) * (0.55f + 0.45f * crack), steep);
        var worn = Noise.Ramp(
            RoadWidth * 1.15f,
            RoadWidth * 0.75f,
            Roads.Select(road => Distance(road, at)).DefaultIfEmpty(99).Min() + (fine - 0.5f) * 1.1f
        );
        colour = Vector3.Lerp(colour, Vector3.Lerp(earthDark, earth, 0.3f + 0.7f * broad) * (0.8f + 0.3f * fine + 0.1f * grain), worn);
        if (Paved(at))
            colour = slab * (0.82f + 0.2f * broad + 0.1f * fine) * (0.8f + 0.2f * Noise.Ramp(0.02f, 0.07f, Joint(at)));
        var low = spot.At.Z + (fine - 0.5f) * 0.5f;
        var beach = Vector3.Lerp(wet, sand, Noise.Ramp(0.05f, 0.3f, low)) * (0.88f + 0.12f * fine + 0.08f * grain);
        look.Colour = Vector3.Lerp(
            colour,
            beach,
            Noise.Ramp(Beach + 0.12f, Beach - 0.12f, low + (broad - 0.5f) * 0.5f) * (1 - 0.7f * steep)
        );
    }

    static float Joint(Vector2 at) =>
        MathF.Min(MathF.Abs(at.X / 2.4f - MathF.Round(at.X / 2.4f)), MathF.Abs(at.Y / 2.4f - MathF.Round(at.Y / 2.4f))) * 2.4f;

    static float Distance(Vector2[] line, Vector2 at)
    {
        var nearest = float.MaxValue;
        for (var i = 0; i + 1 < line.Length; i++)
        {
            Vector2 a = line[i];
            Vector2 along = line[i + 1] - a;
            nearest = MathF.Min(
                nearest,
                (at - a - along * Math.Clamp(Vector2.Dot(at - a, along) / along.LengthSquared(), 0, 1)).LengthSquared()
            );
        }
        return MathF.Sqrt(nearest);
    }
}
