namespace Foothold.Workshop.Art.Paint;

/// Where on a part the light fell.
public readonly record struct Spot(Vector3 At, Vector3 Normal, Vector2 Uv);

/// What a pattern may change: the colour, how glossy it is, and how the surface leans along u and v.
public struct Look
{
    public Vector3 Colour;
    public float Gloss;
    public Vector2 Tilt;
}

public delegate void Pattern(in Spot spot, ref Look look);

public sealed record Material(Vector3 Colour, float Gloss = 0.15f, float Metal = 0, float Wear = 0.35f)
{
    public Pattern? Pattern { get; init; }
    public Vector3 Glow { get; init; }
    public bool Leafy { get; init; }

    public static Material Of(string hex, float gloss = 0.15f, float metal = 0, float wear = 0.35f) => new(Tone.Hex(hex), gloss, metal, wear);

    /// Patterns stack: the new one works on what the earlier ones left.
    public Material With(Pattern next) => this with
    {
        Pattern = Pattern is { } first
            ? (in Spot spot, ref Look look) => { first(spot, ref look); next(spot, ref look); }
            : next,
    };

    public Material Lit(string hex, float strength) => this with { Glow = Tone.Hex(hex) * strength };

    public Look LookAt(in Spot spot)
    {
        var look = new Look { Colour = Colour, Gloss = Gloss };
        Pattern?.Invoke(spot, ref look);
        return look;
    }
}

public static class Tone
{
    public static Vector3 Hex(string hex)
    {
        var value = Convert.ToInt32(hex.TrimStart('#'), 16);
        return new(ToLinear((value >> 16 & 255) / 255f), ToLinear((value >> 8 & 255) / 255f), ToLinear((value & 255) / 255f));
    }

    public static float ToLinear(float shown) => shown <= 0.04045f ? shown / 12.92f : MathF.Pow((shown + 0.055f) / 1.055f, 2.4f);

    public static float ToShown(float linear) => linear <= 0.0031308f ? linear * 12.92f : 1.055f * MathF.Pow(linear, 1 / 2.4f) - 0.055f;
}
