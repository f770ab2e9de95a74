namespace Foothold.Stage;

/// <summary>
/// Converts between boxes and the screen. Inside a box, as when painting, the origin is the upper left corner and y points
/// down.
/// </summary>
public sealed partial class Interface
{
    /// <summary>An object's box on the screen, in pixels, in the coordinates used by touches.</summary>
    public Area OnScreen(SceneObject one) =>
        OnScreen(one, one.Get<Box>() is { } box ? new(0, 0, box.Area.Width, box.Area.Height) : default);

    /// <summary>Where a rectangle of an object's box is on the screen.</summary>
    public Area OnScreen(SceneObject one, SKRect area)
    {
        var seen = Path(one).MapRect(area);
        return new(seen.Left, world.ScreenSize.Y - seen.Bottom, seen.Width, seen.Height);
    }

    /// <summary>A point on the screen, relative to an object's box.</summary>
    public Vector2 Within(SceneObject one, Vector2 pixel)
    {
        if (!Path(one).TryInvert(out var back))
            return Vector2.Zero;
        var at = back.MapPoint(pixel.X, world.ScreenSize.Y - pixel.Y);
        return new(at.X, at.Y);
    }

    /// <summary>Whether an object is mirrored. Texts flip themselves back, but start and end are exchanged.</summary>
    public bool IsMirrored(SceneObject one)
    {
        if (!RightToLeft)
            return false;
        for (var at = one; at is not null; at = at.Parent)
            if (at.Get<Layer>() is { IsUpright: true })
                return false;
            else if (at.Get<Canvas>() is not null)
                return true;
        return false;
    }

    /// <summary>Whether the mirroring starts or ends at this very object.</summary>
    bool Flips(SceneObject one, Box box, bool mirroredAbove) =>
        box.Canvas is not null ? RightToLeft : mirroredAbove && one.Get<Layer>() is { IsUpright: true };

    static bool IsPlain(SceneObject one) => one.LocalScale == Vector3.One && one.LocalRotation.IsIdentity;

    /// <summary>Converts places in an object's box to pixels of the screen.</summary>
    SKMatrix Path(SceneObject one)
    {
        var box = one.Get<Box>();
        if (box?.Canvas is { } canvas)
            return SKMatrix.CreateScale(Scale, Scale).PreConcat(Step(one, box, canvas.Size.Y, Flips(one, box, false)));
        if (one.Parent is not { } parent)
            return SKMatrix.Identity;
        if (box is null)
            return Path(parent);
        var flips = Flips(one, box, IsMirrored(parent));
        return Path(parent).PreConcat(Step(one, box, parent.Get<Box>()?.Area.Height ?? 0, flips));
    }

    /// <summary>Converts places in an object's box to its parent's.</summary>
    static SKMatrix Step(SceneObject one, Box box, float parentHeight, bool flips)
    {
        var area = box.Area;
        var step = SKMatrix.CreateTranslation(area.X, parentHeight - area.Top);
        if (!IsPlain(one))
        {
            float x = area.Width * box.Pivot.X;
            float y = area.Height * (1 - box.Pivot.Y);
            step = step.PreConcat(SKMatrix.CreateRotationDegrees(-one.LocalAngles.Z, x, y))
                .PreConcat(SKMatrix.CreateScale(one.LocalScale.X, one.LocalScale.Y, x, y));
        }
        return flips ? step.PreConcat(SKMatrix.CreateScale(-1, 1, area.Width / 2, 0)) : step;
    }

    /// <summary>Converts a point in the parent's box to the object's. False if it can't be.</summary>
    static bool Enter(SceneObject one, Box box, float parentHeight, bool flips, ref Vector2 at)
    {
        if (IsPlain(one) && !flips)
            at -= new Vector2(box.Area.X, parentHeight - box.Area.Top);
        else
        {
            if (!Step(one, box, parentHeight, flips).TryInvert(out var back))
                return false;
            var inside = back.MapPoint(at.X, at.Y);
            at = new(inside.X, inside.Y);
        }
        return true;
    }
}
