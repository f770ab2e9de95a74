namespace Foothold.Workshop.Art.Paint;

/// <summary>What a part is made of. Colours are linear light, not screen values; the other values run from 0 to 1.</summary>
/// <param name="Metal">How much reflections take on the colour.</param>
/// <param name="Wear">How much brighter the edges are, where the paint has worn off.</param>
public sealed record Material(Vector3 Colour, float Gloss = 0.15f, float Metal = 0, float Wear = 0.35f)
{
    public Pattern? Pattern { get; init; }
    public Vector3 Glow { get; init; }

    /// <summary>Whether the material consists of leaves, through which some sunlight passes.</summary>
    public bool Leafy { get; init; }

    public static Material Of(string hex, float gloss = 0.15f, float metal = 0, float wear = 0.35f) =>
        new(Tone.Hex(hex), gloss, metal, wear);

    /// <summary>Patterns are stacked: the new one is applied on top of the earlier ones.</summary>
    public Material With(Pattern next) =>
        this with
        {
            Pattern = Pattern is { } first
                ? (in Spot spot, ref Look look) =>
                {
                    first(spot, ref look);
                    next(spot, ref look);
                }
                : next,
        };

    public Material Lit(string hex, float strength) => this with { Glow = Tone.Hex(hex) * strength };

    public Look GetLook(in Spot spot)
    {
        var look = new Look { Colour = Colour, Gloss = Gloss };
        Pattern?.Invoke(spot, ref look);
        return look;
    }
}
