namespace Foothold.Stage;

/// <summary>Something that a player sees on the interface: where it is on the screen, its words if it has any, and whether it takes touches.</summary>
public readonly record struct Seen(SceneObject Object, string Words, Area Place, bool Enabled);

/// <summary>All canvases of a world: who is touched, where everything stands, and the picture.</summary>
public sealed partial class Interface(World world)
{
    /// <summary>The language runs from right to left: layers that say so are mirrored.</summary>
    public bool RightToLeft { get; set; }

    IEnumerable<Canvas> Canvases => world.All<Canvas>().Where(canvas => canvas.IsLive).OrderBy(canvas => canvas.Order);

    /// <summary>Hands touches, keys and typed letters to the controls.</summary>
    internal void Listen() { }

    /// <summary>Gives every part its place.</summary>
    internal void Arrange()
    {
        foreach (var canvas in Canvases.ToArray())
        {
            var box = canvas.Object.GetOrAdd<Box>();
            (box.IsPlaced, box.Area) = (true, new(0, 0, canvas.Size.X, canvas.Size.Y));
            ArrangeBelow(canvas.Object, canvas.Size);
        }
    }

    void ArrangeBelow(SceneObject parent, Vector2 size)
    {
        foreach (var child in parent.Children)
        {
            if (!child.Active) continue;
            var box = child.Get<Box>();
            box?.Arrange(size);
            ArrangeBelow(child, box is null ? size : new(box.Area.Width, box.Area.Height));
        }
    }

    internal void Draw(SKCanvas target)
    {
        foreach (var canvas in Canvases.ToArray())
        {
            target.Save();
            target.Scale(canvas.Scale);
            Draw(new Painter(target, canvas.Scale), canvas.Object, canvas.Size.Y);
            target.Restore();
        }
    }

    void Draw(Painter painter, SceneObject one, float parentHeight)
    {
        if (!one.Active) return;
        var (canvas, area, layer) = (painter.Canvas, one.Get<Box>()?.Area ?? default, one.Get<Layer>());
        var place = new SKRect(0, 0, area.Width, area.Height);
        canvas.Save();
        canvas.Concat(Step(one, parentHeight));
        var mirrored = painter.Mirrored;
        painter.Mirrored ^= Mirrors(one);
        if (layer is { Clips: true }) canvas.ClipRect(place);
        if (layer is { Alpha: < 1 })
        {
            using var veil = new SKPaint { Color = SKColors.White.WithAlpha((byte)(Math.Clamp(layer.Alpha, 0, 1) * 255)) };
            canvas.SaveLayer(veil);
        }
        foreach (var component in one.Components)
            if (component is Graphic { IsLive: true } graphic) graphic.Paint(painter, place);
        foreach (var child in one.Children) Draw(painter, child, place.Height);
        if (layer is { Alpha: < 1 }) canvas.Restore();
        painter.Mirrored = mirrored;
        canvas.Restore();
    }

    /// <summary>Everything that can be seen and touched right now, what lies in front first.</summary>
    public IEnumerable<Seen> AllSeen() => [];
}
