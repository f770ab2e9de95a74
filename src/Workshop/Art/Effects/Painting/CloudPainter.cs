using System.Runtime.InteropServices;
using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Paint;
using SkiaSharp;

namespace Foothold.Workshop.Art.Effects;

/// <summary>
/// Paints many soft balls as one billowing volume. At each pixel, the balls in front count most; where their blended normals
/// disagree there is a crease: dark in smoke, but glowing if there is fire below it.
/// </summary>
public static class CloudPainter
{
    static readonly Camera camera = new(0);
    static readonly Vector3 sun = ToView(camera.LightDirection(LightRig.Village.SunBearing, LightRig.Village.SunHeight));

    static Vector3 ToView(Vector3 direction) =>
        new(Vector3.Dot(direction, camera.Right), Vector3.Dot(direction, camera.Up), Vector3.Dot(direction, camera.Back));

    /// <summary>
    /// Converts a position from the stage (x right, y away, z up) to the screen (x right, y up, z towards the viewer).
    /// </summary>
    public static Vector3 ToScreen(Vector3 at)
    {
        var (sin, cos) = MathF.SinCos(Camera.PitchDegrees * MathF.PI / 180);
        return new(at.X, at.Y * sin + at.Z * cos, at.Z * sin - at.Y * cos);
    }

    public static void Paint(SKBitmap picture, Vector2 anchor, float scale, List<Puff> puffs)
    {
        if (puffs.Count == 0)
            return;
        var balls = puffs.Select(p => (Puff: p, At: ToScreen(p.At))).ToArray();
        var depth = 8 / puffs.Max(p => p.Radius);
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());
        for (var y = 0; y < picture.Height; y++)
        for (var x = 0; x < picture.Width; x++)
            pixels[y * picture.Width + x] = Pixel(new((x + 0.5f - anchor.X) / scale, (anchor.Y - y - 0.5f) / scale), balls, depth);
    }

    static uint Pixel(Vector2 at, (Puff Puff, Vector3 At)[] balls, float depth)
    {
        Vector3 normal = default;
        Vector3 light = default;
        Vector3 dark = default;
        float total = 0;
        float heat = 0;
        float clear = 1;
        foreach (var (puff, centre) in balls)
        {
            var off = (at - new Vector2(centre.X, centre.Y)) / puff.Radius;
            if (off.LengthSquared() > 1.7f)
                continue;
            // Lumps travel with the ball, so that frames follow each other smoothly
            var lump = new Vector3(off * 1.9f, puff.Seed * 9.7f);
            off += new Vector2(Noise.Smooth(lump) - 0.5f, Noise.Smooth(lump + new Vector3(31)) - 0.5f) * puff.Stuff.Rough;
            var ripple =
                new Vector2(Noise.Smooth(lump * 2.3f) - 0.5f, Noise.Smooth(lump * 2.3f + new Vector3(17)) - 0.5f) * puff.Stuff.Rough;
            var square = off.LengthSquared();
            if (square >= 1)
                continue;
            var front = MathF.Sqrt(1 - square);
            var cover = puff.Cover * Noise.Ramp(0, puff.Stuff.Soft, 1 - MathF.Sqrt(square));
            var weight = cover * MathF.Exp(MathF.Min(40, (centre.Z + front * puff.Radius) * depth));
            normal += new Vector3(off + ripple, front) * weight;
            light += puff.Stuff.Light * weight;
            dark += puff.Stuff.Dark * weight;
            heat += puff.Heat * weight;
            total += weight;
            clear *= 1 - cover;
        }
        if (total <= 0 || clear > 0.995f)
            return 0;
        var together = normal.Length() / total;
        var facing = Vector3.Dot(normal / (together * total), sun);
        var tone = 0.45f * Noise.Ramp(-0.25f, 0.15f, facing) + 0.55f * Noise.Ramp(0.35f, 0.8f, facing);
        var crease = Noise.Ramp(1.02f, 0.7f, together);
        var colour = Vector3.Lerp(dark / total, light / total, tone) * (1 - 0.3f * crease);
        var hot = heat / total;
        if (hot > 0.02f)
        {
            var towards = normal.Z / (together * total);
            var cracks = float.Lerp(0.32f, -0.3f, Noise.Ramp(0.3f, 0.62f, hot));
            hot += (cracks * crease + 0.6f * (towards - 0.76f)) * MathF.Min(1, hot * 3);
            colour = Vector3.Lerp(colour, EffectColours.Fire(hot), Noise.Ramp(0.06f, 0.34f, hot));
        }
        return Tone.Pack(colour, 1 - clear);
    }
}
