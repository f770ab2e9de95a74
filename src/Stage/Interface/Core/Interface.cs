namespace Foothold.Stage;

/// <summary>All canvases of a world: input, layout and painting.</summary>
public sealed partial class Interface
{
    /// <summary>
    /// How far something may extend beyond its box. If it reaches any farther, it may disappear too early when scrolled off
    /// the screen.
    /// </summary>
    const float Overhang = 90;

    readonly World world;
    readonly Painter painter;
    readonly SKPaint veil = new();

    /// <summary>The canvases, from back to front.</summary>
    readonly List<Canvas> canvases = [];

    internal Interface(World world)
    {
        this.world = world;
        painter = new(world);
        Surfaces = new(world);
        Pictures = new(world);
    }

    /// <summary>Whether the language runs from right to left. Layers that opt in are then mirrored.</summary>
    public bool RightToLeft => world.Language.RightToLeft;

    /// <summary>The number of pixels per canvas unit.</summary>
    public float Scale => MathF.Min(world.ScreenSize.X / Canvas.Design.X, world.ScreenSize.Y / Canvas.Design.Y);

    /// <summary>The player's colours for window frames, tabs and name plates.</summary>
    public SideColours SideColours { get; set; } = Theme.DefaultSide;

    public PictureBook Pictures { get; }

    /// <summary>The control whose tap is currently being handled.</summary>
    public Control? TappedControl { get; private set; }

    /// <summary>
    /// Runs an action on behalf of a control, or of none. Whatever a question leads to is attributed to the button that opened
    /// it.
    /// </summary>
    public void OnBehalfOf(Control? control, Action action)
    {
        var before = TappedControl;
        TappedControl = control;
        try
        {
            action();
        }
        finally
        {
            TappedControl = before;
        }
    }

    internal Surfaces Surfaces { get; }

    /// <summary>Has a surface painted on another thread, in this size, and again whenever the window's size changes.</summary>
    public void PaintAhead(Recipe recipe, float width, float height) => Surfaces.PaintAhead(recipe, new(width, height));

    /// <summary>Paints a surface that will soon cover the whole window, while the game continues.</summary>
    public void Prepare(Recipe recipe) => Surfaces.Begin(recipe, new(world.ScreenSize.X / Scale, world.ScreenSize.Y / Scale));

    /// <summary>
    /// Opening a window takes longest the first time: texts are laid out, letters and surfaces are painted, code is compiled.
    /// This does all of that in advance for a window hidden behind a cover, so that it opens as fast as it will later.
    /// </summary>
    public void WarmUp(Canvas window)
    {
        // A run without a window draws few pictures, and can wait for them
        if (!world.Sprites.IsWatched)
        {
            Arrange();
            return;
        }
        // Nothing may have been drawn yet
        HasUnpaintedSurfaces |= Surfaces.Follow(Scale);
        Arrange();
        using var stage = SKSurface.Create(new SKImageInfo((int)world.ScreenSize.X, (int)world.ScreenSize.Y));
        Surfaces.PrepareHidden(() => Draw(window, stage.Canvas));
    }

    internal void Add(Canvas canvas) => canvases.Add(canvas);

    internal void AddFirst(Canvas canvas) => canvases.Insert(0, canvas);

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    /// <summary>Sorts the canvases by their order. There are few, and they rarely change places.</summary>
    void SortCanvases()
    {
        for (var i = 1; i < canvases.Count; i++)
        for (var j = i; j > 0 && canvases[j].Order < canvases[j - 1].Order; j--)
            (canvases[j], canvases[j - 1]) = (canvases[j - 1], canvases[j]);
    }

    internal void Draw(SKCanvas target)
    {
        if (Surfaces.Follow(Scale) || HasUnpaintedSurfaces)
            Surfaces.MakeReady(DrawAll);
        HasUnpaintedSurfaces = false;
        DrawAll(target);
    }

    void DrawAll(SKCanvas target)
    {
        foreach (var canvas in canvases)
            Draw(canvas, target);
    }

    void Draw(Canvas canvas, SKCanvas target)
    {
        painter.Canvas = target;
        target.Save();
        target.Scale(canvas.Scale);
        painter.Mirrored = false;
        Draw(canvas.Object, canvas.Object.Get<Box>()!, canvas.Size.Y, clipped: false);
        target.Restore();
    }

    void Draw(SceneObject one, Box box, float parentHeight, bool clipped)
    {
        var target = painter.Canvas;
        var area = box.Area;
        var layer = one.Get<Layer>();
        var mirrored = painter.Mirrored;
        if (layer is { Alpha: <= 0 })
            return;
        var place = new SKRect(0, 0, area.Width, area.Height);
        target.Save();
        var flips = Flips(one, box, mirrored);
        if (IsPlain(one) && !flips)
            target.Translate(area.X, parentHeight - area.Top);
        else
            target.Concat(Step(one, box, parentHeight, flips));
        painter.Mirrored ^= flips;
        if (!clipped || !target.QuickReject(place.Inset(-Overhang)))
        {
            if (layer is not null)
                Begin(layer, place);
            var components = one.Components;
            for (var i = 0; i < components.Count; i++)
                if (components[i] is Graphic { IsLive: true } graphic)
                    Paint(graphic, place);
            clipped |= layer is { Clips: true };
            var children = one.Children;
            for (var i = 0; i < children.Count; i++)
                if (children[i] is { Active: true } child && child.Get<Box>() is { Canvas: null } inner)
                    Draw(child, inner, area.Height, clipped);
            if (layer is { Alpha: < 1 })
                target.Restore();
        }
        painter.Mirrored = mirrored;
        target.Restore();
    }

    /// <summary>Paints a graphic. If that fails, it is disabled, and everything else continues.</summary>
    void Paint(Graphic graphic, SKRect place)
    {
        var depth = painter.Canvas.SaveCount;
        try
        {
            graphic.Paint(painter, place);
        }
        catch (Exception e)
        {
            Log.Error($"{graphic.GetType().Name} on {graphic.Object.Path} can't be painted", e);
            painter.Canvas.RestoreToCount(depth);
            graphic.Enabled = false;
        }
    }

    void Begin(Layer layer, SKRect place)
    {
        if (layer.Clips)
            painter.Canvas.ClipRect(place);
        if (layer.Alpha >= 1)
            return;
        veil.Color = SKColors.White.Fade(layer.Alpha);
        painter.Canvas.SaveLayer(veil);
    }

    internal void Dispose()
    {
        Surfaces.Dispose();
        veil.Dispose();
    }
}
