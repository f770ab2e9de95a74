namespace Foothold.Stage;

/// <summary>Shows a surface that is painted only once: a page, a plate, a card.</summary>
public sealed class Surface : Graphic
{
    public Recipe? Recipe
    {
        get;
        set
        {
            field = value;
            World.Interface.HasUnpaintedSurfaces = true;
        }
    }

    /// <summary>Whether the surface stays unmirrored, even in a mirrored layer.</summary>
    public bool IsUpright { get; set; }

    protected internal override void Paint(Painter painter, SKRect area)
    {
        if (Recipe is not null)
            painter.Paint(Recipe, area, upright: IsUpright);
    }
}
