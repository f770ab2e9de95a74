namespace Foothold.Stage;

/// <summary>
/// What graphics paint with. The canvas origin is the upper left corner of the graphic's box; units are canvas units and y
/// points down, as everywhere in Skia.
/// </summary>
public sealed class Painter(World world)
{
    const double FadeInSeconds = .2;
    readonly SKPaint fadingIn = new();

    public SKCanvas Canvas { get; internal set; } = null!;

    /// <summary>The number of pixels per canvas unit, before any animation.</summary>
    public float Scale => world.Interface.Scale;

    /// <summary>
    /// Whether the layer is mirrored for a right-to-left language. Anything that mustn't be mirrored has to flip itself back.
    /// </summary>
    public bool Mirrored { get; internal set; }

    /// <summary>Draws an object's sprites on their own, with this many canvas units per world unit.</summary>
    public void Show(SceneObject one, Vector2 middle, float unit) => world.CameraSystem.Draw(Canvas, one, middle, unit, Scale);

    /// <summary>
    /// Draws a surface, using the picture that was painted of it once. In a mirrored layer it is mirrored too, unless upright
    /// is set.
    /// </summary>
    public void Paint(Recipe recipe, SKRect area, SKPaint? paint = null, bool upright = false)
    {
        if (world.Interface.Surfaces.Find(recipe, area.Size) is not { } picture)
            return;
        var share = (world.Clock.RealTime - picture.FadesInFrom) / FadeInSeconds;
        if (paint is null && share < 1)
        {
            fadingIn.Color = SKColors.White.Fade((float)share);
            paint = fadingIn;
        }
        if (!upright || !Mirrored)
        {
            picture.Draw(Canvas, area, paint);
            return;
        }
        Canvas.Save();
        Canvas.Scale(-1, 1, area.MidX, 0);
        picture.Draw(Canvas, area, paint);
        Canvas.Restore();
    }
}
