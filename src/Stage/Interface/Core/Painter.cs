namespace Foothold.Stage;

/// <summary>
/// What a graphic paints with. The canvas stands at the upper left corner of the graphic's box, in canvas units, and down is
/// more, as everywhere in Skia.
/// </summary>
public sealed class Painter(World world)
{
    const double ComingSeconds = .2;
    readonly SKPaint coming = new();

    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>Pixels for one canvas unit, before any animation.</summary>
    public float Scale => world.Interface.Scale;

    /// <summary>
    /// The layer is mirrored for a language that runs from right to left. What must not be seen in a mirror turns itself back.
    /// </summary>
    public bool Mirrored { get; internal set; }

    /// <summary>Shows the sprites of an object alone: one unit of the world becomes so many of the canvas.</summary>
    public void Show(SceneObject one, Vector2 middle, float unit) => world.Gallery.Draw(Canvas, one, middle, unit, Scale);

    /// <summary>
    /// Paints a surface, or rather shows the picture that was painted of it once. In a mirrored layer it is mirrored too, unless
    /// it has to stay upright.
    /// </summary>
    public void Paint(Recipe recipe, SKRect place, SKPaint? paint = null, bool upright = false)
    {
        if (world.Interface.Surfaces.Find(recipe, place.Size) is not { } picture)
            return;
        var share = (world.Clock.RealTime - picture.Comes) / ComingSeconds;
        if (paint is null && share < 1)
        {
            coming.Color = SKColors.White.Fade((float)share);
            paint = coming;
        }
        if (!upright || !Mirrored)
        {
            picture.Draw(Canvas, place, paint);
            return;
        }
        Canvas.Save();
        Canvas.Scale(-1, 1, place.MidX, 0);
        picture.Draw(Canvas, place, paint);
        Canvas.Restore();
    }
}
