using Foothold.Workshop.Art.Paint;
using SkiaSharp;

namespace Foothold.Workshop.Art.Effects;

/// <summary>Colours as displayed on the screen: effects are painted, not lit by the real sun.</summary>
public static class EffectColours
{
    static readonly (float Heat, Vector3 Colour)[] fire =
    [
        (0, Tone.Shown("3a2420")),
        (0.22f, Tone.Shown("8c2f18")),
        (0.42f, Tone.Shown("ea5a1a")),
        (0.62f, Tone.Shown("ff9d26")),
        (0.82f, Tone.Shown("ffdc5c")),
        (1, Tone.Shown("fffbe0")),
    ];

    /// <summary>Heat runs from 0 (cold) to 1 (white).</summary>
    public static Vector3 Fire(float heat)
    {
        for (var i = 1; i < fire.Length; i++)
            if (heat <= fire[i].Heat)
                return Vector3.Lerp(
                    fire[i - 1].Colour,
                    fire[i].Colour,
                    MathF.Max(0, (heat - fire[i - 1].Heat) / (fire[i].Heat - fire[i - 1].Heat))
                );
        return fire[^1].Colour;
    }

    public static SKColor ToColour(Vector3 colour, float alpha = 1)
    {
        var c = Vector3.Clamp(colour, Vector3.Zero, Vector3.One) * 255;
        return new((byte)c.X, (byte)c.Y, (byte)c.Z, (byte)(Math.Clamp(alpha, 0, 1) * 255));
    }
}
