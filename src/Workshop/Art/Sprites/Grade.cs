using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Sprites;

/// From light to screen colours: a soft shoulder, a little more saturation, a little more contrast.
public static class Grade
{
    const float Exposure = 0.62f, Saturation = 1.08f;
    static readonly Vector3 Eye = new(0.2126f, 0.7152f, 0.0722f);
    static readonly Vector3 ShadowColour = new(0.07f, 0.09f, 0.2f);
    const float ShadowStrength = 0.78f;

    public static Vector3 Film(Vector3 light)
    {
        light *= Exposure;
        var grey = Vector3.Dot(light, Eye);
        light = Vector3.Max(Vector3.Zero, new Vector3(grey) + (light - new Vector3(grey)) * Saturation);
        return new(Shoulder(light.X), Shoulder(light.Y), Shoulder(light.Z));
    }

    static float Shoulder(float x)
    {
        const float knee = 0.55f;
        return x < knee ? x : knee + (1 - knee) * (1 - MathF.Exp(-(x - knee) / (1 - knee)));
    }

    public static uint Pixel(Vector3 colour, float alpha) =>
        Pack(new Vector3(Tone.ToShown(colour.X), Tone.ToShown(colour.Y), Tone.ToShown(colour.Z)), alpha);

    public static uint ShadowPixel(float shade) => Pack(ShadowColour, MathF.Max(0, shade - 0.03f) * ShadowStrength);

    static uint Pack(Vector3 shown, float alpha)
    {
        var c = Vector3.Clamp(shown, Vector3.Zero, Vector3.One) * alpha * 255 + new Vector3(0.5f);
        return (uint)c.X | (uint)c.Y << 8 | (uint)c.Z << 16 | (uint)(alpha * 255 + 0.5f) << 24;
    }
}
