namespace Foothold.Stage;

/// <summary>An amount as a bar, and behind it a second one for its past or future value.</summary>
public sealed class Bar : Graphic
{
    Recipe? liquid;
    Recipe? other;

    public Recipe? Trough { get; set; } = Recipes.Trough();
    public SKColor Colour
    {
        get;
        set => Set(ref field, value);
    } = Theme.FillGood;
    public SKColor OtherColour
    {
        get;
        set => Set(ref field, value);
    } = Theme.FillGood;
    public bool Stripes
    {
        get;
        set => Set(ref field, value);
    }
    public float Radius
    {
        get;
        set => Set(ref field, value);
    } = Theme.RadiusBar;

    /// <summary>The current value, from 0 to 1.</summary>
    public float Value { get; set; }

    /// <summary>The past or future value, visible where it exceeds the current one.</summary>
    public float Other { get; set; }

    protected internal override void Paint(Painter painter, SKRect area)
    {
        if (Trough is not null)
            painter.Paint(Trough, area);
        if (Other > Value)
            Pour(painter, area, other ??= Recipes.Liquid(OtherColour, Radius), Other);
        Pour(painter, area, liquid ??= Recipes.Liquid(Colour, Radius, Stripes), Value);
    }

    /// <summary>Paints one of the values. Each length has its own picture, because of the round end.</summary>
    static void Pour(Painter painter, SKRect area, Recipe recipe, float value)
    {
        area.Right = area.Left + area.Width * Math.Min(1, value);
        if (area.Width >= 3)
            painter.Paint(recipe, area);
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        liquid = other = null;
    }
}
