namespace Foothold.Stage;

/// <summary>
/// Shows part of something larger. Fingers push it, it glides on, and it springs back if pushed beyond its ends. The content
/// is anchored to the upper start corner, so its position is the scroll offset.
/// </summary>
public sealed class ScrollView : Control
{
    /// <summary>How far one notch of the wheel scrolls.</summary>
    const float WheelStep = 160;

    /// <summary>How quickly the list slows down.</summary>
    const float Friction = 4;

    /// <summary>How quickly the list springs back from beyond an end.</summary>
    const float Spring = 14;

    /// <summary>How quickly the list glides to a position it was sent to.</summary>
    const float Glide = 16;

    /// <summary>Beyond an end, the list only follows this fraction of a finger's movement.</summary>
    const float Stretch = 0.5f;

    /// <summary>Below this speed, the list stops.</summary>
    const float MinSpeed = 6;

    /// <summary>If the list is moving faster than this, a finger coming down only stops it.</summary>
    const float CatchSpeed = 120;

    /// <summary>How much a finger's last movements count towards its speed.</summary>
    const float Memory = 0.6f;

    Vector2 speed;
    Vector2? goal;
    bool isDragged;
    TouchCatcher catcher = null!;

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>The scrolled object: the first child.</summary>
    public Box Content => field ??= MakeContent();

    /// <summary>How far the content reaches beyond the view.</summary>
    public Vector2 Range
    {
        get
        {
            var view = Object.Require<Box>().Area;
            var all = Content.Area;
            return new(Horizontal ? Math.Max(0, all.Width - view.Width) : 0, Vertical ? Math.Max(0, all.Height - view.Height) : 0);
        }
    }

    /// <summary>
    /// Which part of the content is visible, measured from its upper start corner; x points to the end, y down. Setting it stops the
    /// list, which would otherwise glide on from there.
    /// </summary>
    public Vector2 Offset
    {
        get => new(-Content.Position.X, Content.Position.Y);
        set
        {
            Stop();
            Move(value);
        }
    }

    /// <summary>
    /// The scroll offset as a fraction: 0 is the start or the bottom, 1 the end or the top. Values beyond that spring back.
    /// </summary>
    public Vector2 Normalized
    {
        get
        {
            var range = Range;
            return new(range.X > 0 ? Offset.X / range.X : 0, range.Y > 0 ? 1 - Offset.Y / range.Y : 1);
        }
        set
        {
            World.Interface.Arrange();
            Offset = new Vector2(value.X, 1 - value.Y) * Range;
        }
    }

    /// <summary>Glides to this offset.</summary>
    public void ScrollTo(Vector2 offset)
    {
        goal = Vector2.Clamp(offset, Vector2.Zero, Range);
        speed = Vector2.Zero;
    }

    public void Stop()
    {
        goal = null;
        speed = Vector2.Zero;
    }

    void Move(Vector2 offset) => Content.Position = new(-offset.X, offset.Y);

    /// <summary>
    /// Keeps the visible part in place after the content has grown above or before it, along with any remaining glide.
    /// </summary>
    public void Follow(Vector2 growth)
    {
        Move(Offset + growth);
        goal += growth;
    }

    protected override void OnCreated()
    {
        Object.GetOrAdd<Layer>().Clips = true;
        _ = Content;
        catcher = Object.Add<TouchCatcher>();
    }

    /// <summary>
    /// An invisible surface that catches fingers and the wheel where the content has gaps, as between two lines of text.
    /// </summary>
    sealed class TouchCatcher : Graphic
    {
        protected internal override void Paint(Painter painter, SKRect area) { }
    }

    Box MakeContent()
    {
        var content = World.Interface.BoxOf(Object.Children.Count > 0 ? Object[0] : new SceneObject("Content", Object));
        content.Pivot = new(0, 1);
        content.AnchorMin = new(0, Vertical ? 1 : 0);
        content.AnchorMax = new(Horizontal ? 0 : 1, 1);
        content.Position = Vector2.Zero;
        content.Size = Vector2.Zero;
        (content.FitsWidth, content.FitsHeight) = (Horizontal, Vertical);
        return content;
    }

    protected internal override bool TakesDrag(Vector2 delta) =>
        (MathF.Abs(delta.X) > MathF.Abs(delta.Y) ? Range.X : Range.Y) > 0 || base.TakesDrag(delta);

    protected internal override bool TryStopMoving()
    {
        var glides = speed.Length() > CatchSpeed;
        Stop();
        return glides;
    }

    protected override void OnDragged(Vector2 at, Vector2 delta)
    {
        base.OnDragged(at, delta);
        isDragged = true;
        goal = null;
        var range = Range;
        delta = -delta * new Vector2(range.X > 0 ? 1 : 0, range.Y > 0 ? 1 : 0);
        Move(Offset + new Vector2(Resist(Offset.X, delta.X, range.X), Resist(Offset.Y, delta.Y, range.Y)));
        var now = delta / Math.Max(0.001f, Clock.RealFrameTime);
        speed = Vector2.Lerp(now, speed, Memory);
    }

    protected override void OnDropped() => isDragged = false;

    protected internal override bool OnWheel(Vector2 notches)
    {
        var range = Range;
        // Sideways lists follow an ordinary wheel, too
        var way = new Vector2(World.Interface.IsMirrored(Object) ? -notches.X : notches.X, -notches.Y);
        if (range.Y <= 0)
            way = new(way.X != 0 ? way.X : way.Y, 0);
        if (range == Vector2.Zero || range.X <= 0 && way.Y == 0)
            return false;
        ScrollTo((goal ?? Offset) + way * WheelStep);
        return true;
    }

    protected override void OnFrame()
    {
        var time = Math.Min(0.05f, Clock.RealFrameTime);
        if (isDragged)
        {
            // A finger that stops before letting go doesn't fling
            speed *= MathF.Exp(-time * Spring);
            return;
        }
        var range = Range;
        var now = Offset;
        catcher.StopsTouches = range != Vector2.Zero;
        if (goal is { } end)
        {
            Move(Vector2.DistanceSquared(now, end) < 1 ? end : Vector2.Lerp(now, end, 1 - MathF.Exp(-time * Glide)));
            if (Offset == end)
                goal = null;
            return;
        }
        var home = Vector2.Clamp(now, Vector2.Zero, range);
        if (speed == Vector2.Zero && now == home)
            return;
        // Beyond an end, the spring is stronger than the glide
        speed = new(
            now.X == home.X ? speed.X : speed.X * MathF.Exp(-time * Spring * 2),
            now.Y == home.Y ? speed.Y : speed.Y * MathF.Exp(-time * Spring * 2)
        );
        speed *= MathF.Exp(-time * Friction);
        if (speed.Length() < MinSpeed)
            speed = Vector2.Zero;
        now += speed * time;
        home = Vector2.Clamp(now, Vector2.Zero, range);
        Move(Vector2.DistanceSquared(now, home) < 1 ? home : Vector2.Lerp(now, home, 1 - MathF.Exp(-time * Spring)));
    }

    static float Resist(float offset, float delta, float range) =>
        offset < 0 && delta < 0 || offset > range && delta > 0 ? delta * Stretch : delta;
}
