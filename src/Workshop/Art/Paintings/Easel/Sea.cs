using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>
/// Water at height 0: its own colour, reflections of the sky and the ships, and foam along the shore and behind everything
/// afloat.
/// </summary>
public sealed class Sea(Air air, Sky sky, Land land, IReadOnlyList<Wake> wakes)
{
    readonly Vector3 shallow = Tone.Hex(air.Shallow);
    readonly Vector3 deep = Tone.Hex(air.Deep);
    readonly Vector3 foam = Tone.Hex(air.Foam);
    readonly Vector3 sand = Tone.Hex("b79a68");
    readonly Vector3 sun = Tone.Hex(air.Sun);

    /// <param name="traceReflection">Finds what a reflected ray from here hits, if anything.</param>
    public Vector3 At(Vector3 position, Vector3 direction, float distance, Func<Vector3, Vector3, Vector3?> traceReflection)
    {
        var at = new Vector2(position.X, position.Y);
        var bottom = land.Height(at);
        var calm = 1 / (1 + distance * 0.045f);
        var normal = Vector3.Normalize(new Vector3(Slope(at, 0) * 0.34f * calm, Slope(at, 50) * 0.34f * calm, 1));
        var reflectedDirection = Vector3.Reflect(direction, normal);
        reflectedDirection = Vector3.Normalize(reflectedDirection with { Z = MathF.Max(0.02f, reflectedDirection.Z) });
        var edgeOn = MathF.Pow(1 - Math.Clamp(-Vector3.Dot(direction, normal), 0, 1), 4);
        var body = Vector3.Lerp(shallow, deep, Noise.Ramp(0.2f, 3, -bottom + (Noise.Cloudy(new(at * 0.12f, 3)) - 0.5f) * 2));
        body = Vector3.Lerp(sand * 0.8f, body, Noise.Ramp(-0.02f, 0.55f, -bottom));
        var reflection = traceReflection(position, reflectedDirection) ?? sky.ClearSky(reflectedDirection);
        var colour = Vector3.Lerp(body, reflection, 0.1f + 0.68f * edgeOn);
        colour += sun * (0.9f * air.Glow * MathF.Pow(MathF.Max(0, Vector3.Dot(reflectedDirection, sky.ToSun)), 220));
        var crest =
            Noise.Ramp(0.03f, 0.004f, MathF.Abs(Noise.Cloudy(new(at.X * 0.42f, at.Y * 0.75f, 14)) - 0.54f))
            * Noise.Ramp(0.42f, 0.62f, Noise.Cloudy(new(at * 0.17f, 40)));
        colour = Vector3.Lerp(colour, Vector3.Lerp(reflection, foam, 0.5f), 0.42f * crest * calm);
        return Vector3.Lerp(colour, foam, FoamAt(at, bottom));
    }

    static float Slope(Vector2 at, float seed) =>
        Noise.Smooth(new(at.X * 0.8f, at.Y * 1.5f, seed))
        - 0.5f
        + 0.6f * (Noise.Smooth(new(at.X * 2.2f, at.Y * 3.9f, seed + 9)) - 0.5f)
        + 0.35f * (Noise.Smooth(new(at.X * 6, at.Y * 9, seed + 19)) - 0.5f);

    float FoamAt(Vector2 at, float bottom)
    {
        var white = 0f;
        if (bottom > -1.6f)
            for (var i = 0; i < 3; i++)
            {
                var line = MathF.Abs(-bottom - 0.03f - i * 0.3f - 0.14f * Noise.Smooth(new(at * 0.5f, i * 7)));
                var broken = Noise.Ramp(0.26f + i * 0.13f, 0.42f + i * 0.13f, Noise.Cloudy(new(at * 0.8f, i * 5)));
                white = MathF.Max(white, Noise.Ramp(0.085f - i * 0.015f, 0.02f, line) * broken * (0.95f - i * 0.22f));
            }
        foreach (var wake in wakes)
            white = MathF.Max(white, wake.At(at));
        return white;
    }
}
