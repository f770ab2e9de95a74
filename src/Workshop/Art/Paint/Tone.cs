namespace Foothold.Workshop.Art.Paint;

/// <summary>Conversions between linear light and colours as written and displayed.</summary>
public static class Tone
{
    /// <summary>For everything that is lit: a colour as linear light.</summary>
    public static Vector3 Hex(string hex) => Shown(hex) is var c ? new(ToLinear(c.X), ToLinear(c.Y), ToLinear(c.Z)) : default;

    /// <summary>For things painted in their final colours, without any lighting.</summary>
    public static Vector3 Shown(string hex)
    {
        var value = Convert.ToInt32(hex, 16);
        return new Vector3(value >> 16 & 255, value >> 8 & 255, value & 255) / 255;
    }

    public static float ToLinear(float shown) => shown <= 0.04045f ? shown / 12.92f : MathF.Pow((shown + 0.055f) / 1.055f, 2.4f);

    public static float ToShown(float linear) => linear <= 0.0031308f ? linear * 12.92f : 1.055f * MathF.Pow(linear, 1 / 2.4f) - 0.055f;

    /// <summary>A pixel with premultiplied alpha.</summary>
    public static uint Pack(Vector3 shown, float alpha)
    {
        var c = Vector3.Clamp(shown, Vector3.Zero, Vector3.One) * alpha * 255 + new Vector3(0.5f);
        return (uint)c.X | (uint)c.Y << 8 | (uint)c.Z << 16 | (uint)(alpha * 255 + 0.5f) << 24;
    }
}
