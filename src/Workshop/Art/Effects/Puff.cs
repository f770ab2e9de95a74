using SkiaSharp;

namespace Foothold.Workshop.Art.Effects;

/// What a cloud is made of: its sunny side, its shaded side and how soft its rim is.
public sealed record Stuff(Vector3 Light, Vector3 Dark, float Soft = 0.3f, float Rough = 0.5f)
{
    public static readonly Stuff Smoke = Of("b9aea4", "5a5054");
    public static readonly Stuff Soot = Of("70686a", "211d22", 0.26f);
    public static readonly Stuff Dust = Of("ecd6a8", "b3946a", 0.6f, 0.6f);
    public static readonly Stuff Earth = Of("a5804f", "5a4028", 0.2f, 0.8f);
    public static readonly Stuff Steam = Of("fbf8f0", "b8bcc4", 0.5f);
    public static readonly Stuff Screen = Of("f2efe6", "9fa7ac", 0.35f);
    public static readonly Stuff Poison = Of("dbe35a", "5d7a2a", 0.4f);
    public static readonly Stuff Spray = Of("ffffff", "b4dfe4", 0.4f, 0.5f);
    public static readonly Stuff Flame = Of("ff9a2a", "b03a18", 0.22f, 0.55f);

    static Stuff Of(string light, string dark, float soft = 0.3f, float rough = 0.5f) => new(Tones.Of(light), Tones.Of(dark), soft, rough);
}

/// A soft ball of some stuff. Heat from 0 (cold) to 1 (white) makes it glow.
public readonly record struct Puff(Vector3 At, float Radius, Stuff Stuff, float Cover, float Heat, float Seed);

/// Colours as shown on the screen: effects are painted, not lit by the sun's real strength.
public static class Tones
{
    static readonly (float Heat, Vector3 Colour)[] fire =
        [(0, Of("3a2420")), (0.22f, Of("8c2f18")), (0.42f, Of("ea5a1a")), (0.62f, Of("ff9d26")), (0.82f, Of("ffdc5c")), (1, Of("fffbe0"))];

    public static Vector3 Of(string hex)
    {
        var c = SKColor.Parse("#" + hex);
        return new Vector3(c.Red, c.Green, c.Blue) / 255;
    }

    public static Vector3 Fire(float heat)
    {
        for (var i = 1; i < fire.Length; i++)
            if (heat <= fire[i].Heat)
                return Vector3.Lerp(fire[i - 1].Colour, fire[i].Colour, MathF.Max(0, (heat - fire[i - 1].Heat) / (fire[i].Heat - fire[i - 1].Heat)));
        return fire[^1].Colour;
    }

    public static uint Pack(Vector3 colour, float alpha)
    {
        var c = Vector3.Clamp(colour, Vector3.Zero, Vector3.One) * alpha * 255 + new Vector3(0.5f);
        return (uint)c.X | (uint)c.Y << 8 | (uint)c.Z << 16 | (uint)(alpha * 255 + 0.5f) << 24;
    }

    public static SKColor Shown(Vector3 colour, float alpha = 1)
    {
        var c = Vector3.Clamp(colour, Vector3.Zero, Vector3.One) * 255;
        return new((byte)c.X, (byte)c.Y, (byte)c.Z, (byte)(Math.Clamp(alpha, 0, 1) * 255));
    }
}
