using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Sprites;

/// <summary>
/// Converts light to screen colours: with a soft shoulder, a little more saturation and a little more contrast.
/// </summary>
public static class Grade
{
    const float Exposure = 0.62f;
    const float Saturation = 1.08f;
    const float ShadowStrength = 0.78f;
    static readonly Vector3 luminance = new(0.2126f, 0.7152f, 0.0722f);
    static readonly Vector3 shadowColour = new(0.07f, 0.09f, 0.2f);

    public static Vector3 ToneMap(Vector3 light)
    {
        light *= Exposure;
        var grey = new Vector3(Vector3.Dot(light, luminance));
        light = Vector3.Max(Vector3.Zero, grey + (light - grey) * Saturation);
        return new(Shoulder(light.X), Shoulder(light.Y), Shoulder(light.Z));
    }

    static float Shoulder(float x)
    {
        const float knee = 0.55f;
        return x < knee ? x : knee + (1 - knee) * (1 - MathF.Exp(-(x - knee) / (1 - knee)));
    }

    public static uint Pixel(Vector3 colour, float alpha) =>
        Tone.Pack(new(Tone.ToShown(colour.X), Tone.ToShown(colour.Y), Tone.ToShown(colour.Z)), alpha);

    public static uint ShadowPixel(float shade) => Tone.Pack(shadowColour, MathF.Max(0, shade - 0.03f) * ShadowStrength);
}
