namespace Foothold.Stage;

/// <summary>From a box to the screen and back. Inside a box, as for painting, the upper left corner is zero and down is more.</summary>
public sealed partial class Interface
{
    /// <summary>Where a rectangle of an object's box is on the screen, in pixels, as touches count them.</summary>
    public Area OnScreen(SceneObject one, SKRect place)
    {
        var seen = Path(one).MapRect(place);
        return new(seen.Left, world.ScreenSize.Y - seen.Bottom, seen.Width, seen.Height);
    }

    /// <summary>A place on the screen, seen from an object's box.</summary>
    public Vector2 Within(SceneObject one, Vector2 pixel) =>
        Path(one).TryInvert(out var back) && back.MapPoint(pixel.X, world.ScreenSize.Y - pixel.Y) is var at ? new(at.X, at.Y) : Vector2.Zero;

    /// <summary>What a touch at this pixel meets: the graphic in front of all others that doesn't let it through.</summary>
    public Graphic? At(Vector2 pixel) => Canvases.Reverse().Select(canvas => At(canvas.Object, pixel)).FirstOrDefault(graphic => graphic is not null);

    Graphic? At(SceneObject one, Vector2 pixel)
    {
        var (at, area, layer) = (Within(one, pixel), one.Get<Box>()?.Area ?? default, one.Get<Layer>());
        var inside = at.X >= 0 && at.Y >= 0 && at.X <= area.Width && at.Y <= area.Height;
        if (!one.Active || layer is { Touchable: false } || layer is { Clips: true } && !inside) return null;
        for (var i = one.Children.Count - 1; i >= 0; i--)
            if (At(one[i], pixel) is { } graphic) return graphic;
        return inside ? one.Components.OfType<Graphic>().LastOrDefault(graphic => graphic.IsLive && graphic.StopsTouches) : null;
    }

    /// <summary>Whether an object is seen in a mirror. Texts turn themselves back, but start and end change sides.</summary>
    public bool IsMirrored(SceneObject one) => Mirrors(one) ^ (one.Parent is not null && IsMirrored(one.Parent));

    bool Mirrors(SceneObject one) => RightToLeft && one.Get<Layer>() is { MirrorsWithLanguage: true };

    SKMatrix Path(SceneObject one) => one.Get<Canvas>() is { } canvas ? SKMatrix.CreateScale(canvas.Scale, canvas.Scale).PreConcat(Step(one, canvas.Size.Y))
        : one.Parent is { } parent ? Path(parent).PreConcat(Step(one, parent.Get<Box>()?.Area.Height ?? 0)) : SKMatrix.Identity;

    /// <summary>From an object's box to that of its parent.</summary>
    SKMatrix Step(SceneObject one, float parentHeight)
    {
        var (area, box) = (one.Get<Box>()?.Area ?? default, one.Get<Box>());
        var step = SKMatrix.CreateTranslation(area.X, parentHeight - area.Top);
        if (one.LocalScale != Vector3.One || !one.LocalRotation.IsIdentity)
        {
            var pivot = box?.Pivot ?? new(0.5f);
            float x = area.Width * pivot.X, y = area.Height * (1 - pivot.Y);
            step = step.PreConcat(SKMatrix.CreateRotationDegrees(-one.LocalAngles.Z, x, y)).PreConcat(SKMatrix.CreateScale(one.LocalScale.X, one.LocalScale.Y, x, y));
        }
        return Mirrors(one) ? step.PreConcat(SKMatrix.CreateScale(-1, 1, area.Width / 2, 0)) : step;
    }
}
