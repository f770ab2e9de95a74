namespace Foothold.Stage;

/// <summary>Lists everything that a player can see, for automated players.</summary>
public sealed partial class Interface
{
    /// <summary>Everything currently visible, the front things first.</summary>
    public IReadOnlyList<VisibleElement> VisibleElements()
    {
        var all = new List<VisibleElement>();
        foreach (var canvas in canvases)
            Gather(
                canvas.Object,
                canvas.Object.Get<Box>()!,
                SKMatrix.CreateScale(Scale, Scale),
                canvas.Size.Y,
                false,
                new(0, 0, world.ScreenSize.X, world.ScreenSize.Y),
                all
            );
        all.Reverse();
        return all;
    }

    /// <summary>
    /// Adds an object and its children to the list. Positions are measured from the upper left corner, as in pictures.
    /// </summary>
    void Gather(SceneObject one, Box box, SKMatrix path, float parentHeight, bool mirrored, SKRect visible, List<VisibleElement> all)
    {
        var layer = one.Get<Layer>();
        var flips = Flips(one, box, mirrored);
        if (layer is { Alpha: <= 0 })
            return;
        path = path.PreConcat(Step(one, box, parentHeight, flips));
        var area = SKRect.Intersect(path.MapRect(new SKRect(0, 0, box.Area.Width, box.Area.Height)), visible);
        if (!area.IsEmpty && Describe(one) is { } words)
            all.Add(
                new(
                    one,
                    words,
                    new(area.Left, world.ScreenSize.Y - area.Bottom, area.Width, area.Height),
                    ControlOf(one)?.Interactable ?? StopsTouches(one)
                )
            );
        if (layer is { Clips: true })
            visible = area;
        foreach (var child in one.Children)
            if (child is { Active: true } && child.Get<Box>() is { Canvas: null } inner)
                Gather(child, inner, path, box.Area.Height, mirrored ^ flips, visible, all);
    }

    /// <summary>The text of an object; null if there is nothing to see or to touch.</summary>
    static string? Describe(SceneObject one)
    {
        string? words = null;
        foreach (var component in one.Components)
        {
            if (component is not (Graphic or Control) || !component.IsLive)
                continue;
            var more = (component as Graphic)?.Words ?? "";
            words = string.IsNullOrEmpty(words) || more.Length == 0 ? words + more : $"{words} {more}";
        }
        return words;
    }

    /// <summary>
    /// How much of an area on the screen an object covers, from 0 to 1. Its children don't count, and neither do shadows and
    /// other translucent things.
    /// </summary>
    public float CoveredPart(SceneObject one, Area place)
    {
        using var part = SKSurface.Create(new SKImageInfo(Math.Max(1, (int)place.Width), Math.Max(1, (int)place.Height)));
        part.Canvas.Translate(-place.X, place.Top - world.ScreenSize.Y);
        part.Canvas.Concat(Path(one));
        var canvas = painter.Canvas;
        var mirrored = painter.Mirrored;
        painter.Canvas = part.Canvas;
        painter.Mirrored = IsMirrored(one);
        var area = one.Require<Box>().Area;
        foreach (var component in one.Components)
            if (component is Graphic { IsLive: true } graphic)
                Paint(graphic, new(0, 0, area.Width, area.Height));
        painter.Canvas = canvas;
        painter.Mirrored = mirrored;
        using var pixels = part.PeekPixels();
        var solid = 0;
        foreach (var pixel in pixels.GetPixelSpan<uint>())
            if (pixel >> 24 > 200)
                solid++;
        return (float)solid / (pixels.Width * pixels.Height);
    }

    static bool StopsTouches(SceneObject one)
    {
        for (var at = one; at is not null; at = at.Parent)
            if (at.Get<Layer>() is { Touchable: false })
                return false;
        return one.Components.Any(component => component is Graphic { StopsTouches: true, IsLive: true });
    }

    /// <summary>
    /// Whether a touch at this pixel reaches an object: itself, one of its children, or another part of the same control.
    /// </summary>
    internal bool Reaches(Vector2 pixel, SceneObject one)
    {
        if (At(pixel)?.Object is not { } front)
            return false;
        for (var at = front; at is not null; at = at.Parent)
            if (at == one)
                return true;
        return ControlOf(front) is { } control && control == ControlOf(one);
    }
}
