using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>The background where nothing else is, and the haze between the viewer and everything else.</summary>
public sealed class Sky(Air air, Vector3 toSun)
{
    readonly Vector3 top = Tone.Hex(air.Top);
    readonly Vector3 middle = Tone.Hex(air.Middle);
    readonly Vector3 horizon = Tone.Hex(air.Horizon);
    readonly Vector3 sun = Tone.Hex(air.Sun);
    readonly Vector3 bright = Tone.Hex(air.CloudLight);
    readonly Vector3 dark = Tone.Hex(air.CloudDark);

    public Vector3 ToSun => toSun;

    /// <summary>Without clouds: the colour of haze and of reflections in water.</summary>
    public Vector3 ClearSky(Vector3 direction)
    {
        var height = MathF.Max(0, direction.Z);
        var colour = Vector3.Lerp(Vector3.Lerp(horizon, middle, Noise.Ramp(0, 0.24f, height)), top, Noise.Ramp(0.12f, 0.7f, height));
        var near = MathF.Max(0, Vector3.Dot(direction, toSun));
        return Vector3.Lerp(colour, sun, MathF.Min(1, air.Glow * (0.5f * MathF.Pow(near, 8) + 0.55f * MathF.Pow(near, 70))));
    }

    public Vector3 At(Vector3 direction)
    {
        var colour = ClearSky(direction);
        if (direction.Z <= 0)
            return colour;
        if (air.Stars > 0)
            colour += new Vector3(0.9f, 0.95f, 1) * Star(direction);
        var near = Vector3.Dot(direction, toSun);
        if (air.HasSunDisc)
        {
            var white = Vector3.Lerp(sun, Vector3.One, 0.75f);
            colour = Vector3.Lerp(
                colour,
                white,
                MathF.Max(Noise.Ramp(0.99972f, 0.99982f, near), 0.75f * MathF.Pow(MathF.Max(0, near), 1400))
            );
        }
        return AddClouds(direction, colour, near);
    }

    /// <summary>Layers of cloud, stretched by the wind and lit from the direction of the sun.</summary>
    Vector3 AddClouds(Vector3 direction, Vector3 colour, float near)
    {
        if (air.Clouds <= 0)
            return colour;
        var at = new Vector2(direction.X, direction.Y) / (direction.Z + 0.1f);
        var towards = new Vector2(toSun.X, toSun.Y) * 0.14f;
        var thickness = CloudThickness(at);
        var cover = Noise.Ramp(1 - air.Clouds, 1.12f - air.Clouds, thickness) * Noise.Ramp(0.015f, 0.12f, direction.Z);
        if (cover <= 0)
            return colour;
        var lit = Noise.Ramp(-0.09f, 0.11f, thickness - CloudThickness(at + towards));
        var cloud = Vector3.Lerp(dark, bright, lit);
        cloud = Vector3.Lerp(cloud, sun, air.Glow * 0.7f * MathF.Pow(MathF.Max(0, near), 10));
        return Vector3.Lerp(colour, cloud, cover * 0.85f);
    }

    static float CloudThickness(Vector2 at)
    {
        var p = new Vector3(at.X * 0.55f, at.Y * 1.1f, 4);
        p += new Vector3(Noise.Smooth(p * 0.9f + new Vector3(9)), Noise.Smooth(p * 0.9f + new Vector3(23)), 0) * 0.9f;
        return 0.72f * Noise.Cloudy(p) + 0.2f * Noise.Cloudy(p * 3.1f) + 0.08f * Noise.Cloudy(p * 9);
    }

    float Star(Vector3 direction)
    {
        var at = direction * 170;
        var cell = new Vector3(MathF.Floor(at.X), MathF.Floor(at.Y), MathF.Floor(at.Z));
        var chance = Noise.Hash((int)cell.X, (int)cell.Y, (int)cell.Z);
        if (chance < 0.985f)
            return 0;
        var far = Vector3.Distance(at, cell + new Vector3(0.5f));
        return air.Stars
            * Noise.Ramp(0.42f, 0.1f, far)
            * (0.3f + 0.7f * Noise.Hash((int)cell.Y, (int)cell.X, 3))
            * Noise.Ramp(0.05f, 0.3f, direction.Z);
    }

    /// <summary>A colour as seen through the haze at this distance.</summary>
    public Vector3 ThroughHaze(Vector3 colour, Vector3 direction, float distance, float height) =>
        Vector3.Lerp(colour, Haze(direction), HazeShare(distance, height));

    Vector3 Haze(Vector3 direction) => ClearSky(Vector3.Normalize(direction with { Z = 0.02f }));

    /// <summary>How much of a colour is lost in the haze, from 0 to 1.</summary>
    public float HazeShare(float distance, float height) =>
        1 - MathF.Exp(-distance / air.Visibility * (1 + air.Mist * MathF.Exp(-MathF.Max(0, height) * 0.45f)));
}
