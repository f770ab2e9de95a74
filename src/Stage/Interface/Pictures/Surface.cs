namespace Foothold.Stage;

/// <summary>Shows a surface that was painted once: a page, a plate, a card.</summary>
public sealed class Surface : Graphic
{
    public Recipe? Recipe
    {
        get;
        set
        {
            field = value;
            World.Interface.HasNews = true;
        }
    }

    /// <summary>It keeps its sides in a mirrored layer.</summary>
    public bool IsUpright { get; set; }

    protected internal override void Paint(Painter painter, SKRect place)
    {
        if (Recipe is not null)
            painter.Paint(Recipe, place, upright: IsUpright);
    }
}
