namespace Foothold.Stage;

/// <summary>An amount as a bar, and behind it another one that it had or will have.</summary>
public sealed class Bar : Graphic
{
    Recipe? liquid;
    Recipe? other;

    public Recipe? Trough { get; set; } = Recipes.Trough();
    public SKColor Colour
    {
        get;
        set => Set(ref field, value);
    } = Look.FillGood;
    public SKColor OtherColour
    {
        get;
        set => Set(ref field, value);
    } = Look.FillGood;
    public bool Stripes
    {
        get;
        set => Set(ref field, value);
    }
    public float Radius
    {
        get;
        set => Set(ref field, value);
    } = Look.RadiusBar;

    /// <summary>From 0 to 1.</summary>
    public float Value { get; set; }

    /// <summary>What it had or will have. It is seen where it is more than the value.</summary>
    public float Other { get; set; }

    protected internal override void Paint(Painter painter, SKRect place)
    {
        if (Trough is not null)
            painter.Paint(Trough, place);
        if (Other > Value)
            Pour(painter, place, other ??= Recipes.Liquid(OtherColour, Radius), Other);
        Pour(painter, place, liquid ??= Recipes.Liquid(Colour, Radius, Stripes), Value);
    }

    /// <summary>Each length has its own picture, because its end is round.</summary>
    static void Pour(Painter painter, SKRect place, Recipe recipe, float value)
    {
        place.Right = place.Left + place.Width * Math.Min(1, value);
        if (place.Width >= 3)
            painter.Paint(recipe, place);
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        liquid = other = null;
    }
}
