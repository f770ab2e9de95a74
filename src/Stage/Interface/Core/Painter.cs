namespace Foothold.Stage;

/// <summary>
/// What a graphic paints with. The canvas stands at the upper left corner of the graphic's box, in canvas units, and down is
/// more, as everywhere in Skia.
/// </summary>
public sealed class Painter(SKCanvas canvas, float scale)
{
    public SKCanvas Canvas => canvas;

    /// <summary>Pixels for one canvas unit, before any animation.</summary>
    public float Scale => scale;

    /// <summary>The layer is mirrored for a language that runs from right to left. What must not be seen in a mirror turns itself back.</summary>
    public bool Mirrored { get; internal set; }

    /// <summary>Draws something that keeps its sides in a mirrored layer, around a middle line.</summary>
    public void Upright(float middle, Action draw)
    {
        if (!Mirrored)
        {
            draw();
            return;
        }
        canvas.Save();
        canvas.Scale(-1, 1, middle, 0);
        draw();
        canvas.Restore();
    }
}

/// <summary>Something to see on a canvas. It fills the box of its object.</summary>
public abstract class Graphic : Component
{
    /// <summary>Whether a touch stops here instead of going through to what lies behind.</summary>
    public bool StopsTouches { get; set; } = true;

    /// <summary>The words that a player can read here, for searches.</summary>
    public virtual string Words => "";

    protected internal abstract void Paint(Painter painter, SKRect place);
}
