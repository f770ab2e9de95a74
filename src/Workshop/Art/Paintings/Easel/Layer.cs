using Foothold.Workshop.Art.Effects;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Sprites;
using SkiaSharp;

namespace Foothold.Workshop.Art.Paintings;

/// <summary>A painted layer that still has the distance of every pixel.</summary>
public sealed class Layer(int width, int height)
{
    public readonly Picture Picture = new(width, height, new uint[width * height], default);
    public readonly float[] Distances = Enumerable.Repeat(float.MaxValue, width * height).ToArray();

    /// <summary>Paints another layer on top of this one.</summary>
    public void Cover(Layer other)
    {
        for (var i = 0; i < Distances.Length; i++)
        {
            Picture.Pixels[i] = Over(Picture.Pixels[i], other.Picture.Pixels[i]);
            Distances[i] = MathF.Min(Distances[i], other.Distances[i]);
        }
    }

    /// <summary>Smoke is hidden by things closer to the viewer, and takes on the colour of the air; fire doesn't.</summary>
    public void Add(PlacedEffect effect, Eye eye, Air air, Sky sky)
    {
        var (place, distance) = eye.Project(effect.At);
        if (distance <= 0)
            return;
        var scale = eye.Scale(width);
        using var frame = new EffectFrame(effect.Recipe.Extent, scale / distance * effect.Size);
        effect.Recipe.Paint(frame, effect.Time);
        var (body, glow) = frame.Finish();
        var at = new Vector2(width, height) / 2 + place * scale;
        var lost = sky.HazeShare(distance, effect.At.Z + 1);
        var haze = Shown(sky.ClearSky(Vector3.Normalize((effect.At - eye.At) with { Z = 0.02f })));
        if (body is not null)
            Lay(body, at, distance, (under, over) => Over(under, Dimmed(over, air.Tint, haze, lost)));
        if (glow is not null)
            Lay(glow, at, distance, Screen);
    }

    void Lay(Picture picture, Vector2 at, float distance, Func<uint, uint, uint> mix)
    {
        int left = (int)MathF.Round(at.X - picture.Anchor.X);
        int top = (int)MathF.Round(at.Y - picture.Anchor.Y);
        for (var y = Math.Max(0, -top); y < Math.Min(picture.Height, height - top); y++)
        for (var x = Math.Max(0, -left); x < Math.Min(picture.Width, width - left); x++)
        {
            var i = (top + y) * width + left + x;
            if (Distances[i] > distance - 0.6f)
                Picture.Pixels[i] = mix(Picture.Pixels[i], picture.Pixels[y * picture.Width + x]);
        }
    }

    static Vector3 Shown(Vector3 light) => new(Tone.ToShown(light.X), Tone.ToShown(light.Y), Tone.ToShown(light.Z));

    static uint Dimmed(uint pixel, Vector3 tint, Vector3 haze, float lost)
    {
        var alpha = (pixel >> 24) / 255f;
        if (alpha == 0)
            return 0;
        var colour = new Vector3(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255) / 255 / alpha;
        var fire = Noise.Ramp(0.25f, 0.55f, colour.X - colour.Z);
        return Tone.Pack(Vector3.Lerp(colour * Vector3.Lerp(tint, Vector3.One, fire), haze, lost * (1 - 0.6f * fire)), alpha);
    }

    static uint Over(uint under, uint over)
    {
        var left = 255 - (over >> 24);
        if (left == 255)
            return under;
        uint Part(int shift) => Math.Min(255, (over >> shift & 255) + (under >> shift & 255) * left / 255) << shift;
        return Part(0) | Part(8) | Part(16) | Part(24);
    }

    static uint Screen(uint under, uint over)
    {
        uint Part(int shift) => 255 - (255 - (under >> shift & 255)) * (255 - (over >> shift & 255)) / 255 << shift;
        return Part(0) | Part(8) | Part(16) | under & 0xff000000;
    }

    public byte[] ToFile(int quality) => Pack(Picture, quality);

    public static byte[] Pack(Picture picture, int quality)
    {
        using var bitmap = picture.ToBitmap();
        using var pixels = bitmap.PeekPixels();
        using var data =
            pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, quality))
            ?? throw new InvalidOperationException("The painting could not be packed.");
        return data.ToArray();
    }
}
