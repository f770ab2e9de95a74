namespace Foothold.Stage;

/// <summary>Finds the control for a touch: that of the frontmost graphic.</summary>
public sealed partial class Interface
{
    /// <summary>Within this many seconds, a second click at the same place is part of a double click.</summary>
    public const double DoubleClick = 0.3;

    readonly List<Finger> fingers = [];
    readonly Stack<Finger> spareFingers = [];
    readonly DoubleClickFilter clickFilter = new();
    Control? hovered;

    /// <summary>The control that explains what is under the mouse.</summary>
    Control? explaining;

    /// <summary>Where the mouse was in the last frame.</summary>
    Vector2? lastHover;

    /// <summary>Raised for any control, just before it reacts to a tap.</summary>
    public event Action<Control>? Tapped;

    /// <summary>Raised when the second click of a double click was ignored. The place is in pixels.</summary>
    public event Action<Vector2>? ClickIgnored;

    /// <summary>Whether a finger is on the interface. Whatever it is about to press should stay in its place.</summary>
    public bool IsTouched => fingers.Exists(static finger => !finger.IsOver);

    /// <summary>Whether the wheel has scrolled something in this frame. Otherwise it is free for whatever lies behind.</summary>
    public bool IsWheelTaken { get; private set; }

    /// <summary>
    /// Whether this touch is the mouse, dragged from a sign in the world or from something that can't be pressed. It then belongs to
    /// whatever lies behind. Fingers don't do that: one that is left over from a pinch mustn't drag anything.
    /// </summary>
    public bool LetsThrough(Touch touch) => fingers.Exists(finger => finger.Id == touch.Id && finger.IsFree);

    /// <summary>Whether this touch is the second click of a double click, which presses nothing.</summary>
    internal bool Ignores(Touch touch) => clickFilter.Ignored == touch.Id;

    /// <summary>
    /// Reports that there is something new to press without a window having opened, so that a slow double click doesn't press it before
    /// the player has seen it.
    /// </summary>
    public void TurnPage() => clickFilter.TurnPage();

    internal void ReportTap(Control tapped) => Tapped?.Invoke(tapped);

    /// <summary>What a touch at this pixel hits: the front graphic that doesn't let it through.</summary>
    public Graphic? At(Vector2 pixel)
    {
        var at = new Vector2(pixel.X, world.ScreenSize.Y - pixel.Y) / Scale;
        for (var i = canvases.Count - 1; i >= 0; i--)
            if (Search(canvases[i].Object, canvases[i].Object.Get<Box>()!, canvases[i].Size.Y, false, at) is { } graphic)
                return graphic;
        return null;
    }

    internal Control? ControlAt(Vector2 pixel) => ControlAt(pixel, At(pixel));

    /// <param name="front">The graphic at this pixel.</param>
    static Control? ControlAt(Vector2 pixel, Graphic? front) => front?.Object.Get<Tray>()?.Nearest(pixel) ?? ControlOf(front?.Object);

    static Control? ControlOf(SceneObject? one, bool explains = false)
    {
        for (var at = one; at is not null; at = at.Parent)
            if (at.Get<Control>() is { Enabled: true } control && control.OnlyExplains == explains)
                return control;
        return null;
    }

    /// <summary>Passes touches, hovering and the wheel on to the controls.</summary>
    internal void HandleInput()
    {
        // A touch must not go through a window that has just been opened
        Arrange();
        for (var i = fingers.Count - 1; i >= 0; i--)
            if (fingers[i].IsOver)
            {
                spareFingers.Push(fingers[i]);
                fingers.RemoveAt(i);
            }
        // An error caused by a touch must not crash the game
        var touches = world.Input.Touches;
        for (var i = touches.Count - 1; i >= 0; i--)
        {
            var touch = touches[i];
            try
            {
                HandleTouch(touch);
            }
            catch (Exception e)
            {
                Log.Error($"A touch on {At(touch.Position)?.Object.Path} failed", e);
            }
        }
        try
        {
            HandleMouse();
            UpdateFocus();
            HandleEnter();
            HandleTab();
        }
        catch (Exception e)
        {
            Log.Error($"The mouse over {hovered?.Object.Path}, or a key, failed", e);
        }
    }

    void HandleMouse()
    {
        var mouse = world.Input.Hover;
        var moves = mouse is not null && mouse != lastHover;
        lastHover = mouse;
        if (moves)
            clickFilter.Follow(mouse!.Value / Scale);
        var front = mouse is { } at ? At(at) : null;
        Hover(ref hovered, ControlAt(mouse.GetValueOrDefault(), front), moves);
        Hover(ref explaining, ControlOf(front?.Object, explains: true), moves);
        IsWheelTaken = world.Input.Wheel != Vector2.Zero && TurnWheel(world.Input.Wheel);
    }

    void HandleTouch(Touch touch)
    {
        var now = world.Clock.RealTime;
        if (touch.Phase == TouchPhase.Began)
        {
            BeginTouch(touch, now);
            return;
        }
        if (clickFilter.Follow(touch.Id, touch.Position / Scale, now) && touch.Phase == TouchPhase.Ended)
        {
            touch = world.Input.Cancel(touch);
            ClickIgnored?.Invoke(touch.Position);
        }
        foreach (var finger in fingers)
            if (finger.Id == touch.Id)
            {
                finger.Follow(this, touch, now);
                return;
            }
    }

    void BeginTouch(Touch touch, double now)
    {
        var graphic = At(touch.Position);
        var control = ControlAt(touch.Position, graphic);
        var isIgnored = clickFilter.Ignores(control?.Object ?? graphic?.Object, now, touch.Position / Scale, touch.Id);
        if (graphic is null)
            return;
        var finger = spareFingers.TryPop(out var rested) ? rested : new();
        fingers.Add(finger);
        finger.Begin(this, touch, control, now, canPress: !isIgnored);
    }

    static void Hover(ref Control? hovered, Control? control, bool moves)
    {
        var last = hovered;
        hovered = control;
        // A control that was hidden in between has to be entered again
        if (last.Exists() && (last != control || !last.IsHovered))
            last.Hover(false, moves);
        control?.Hover(true, moves);
    }

    bool TurnWheel(Vector2 notches)
    {
        for (var at = hovered.OrNull()?.Object; at is not null; at = at.Parent)
            if (at.Get<Control>() is { IsLive: true } control && control.OnWheel(notches))
                return true;
        return false;
    }

    /// <summary>Searches an object and its children for the frontmost graphic at a point.</summary>
    Graphic? Search(SceneObject one, Box box, float parentHeight, bool mirrored, Vector2 at)
    {
        var layer = one.Get<Layer>();
        var flips = Flips(one, box, mirrored);
        if (layer is { Touchable: false } or { Alpha: <= 0 } || !Enter(one, box, parentHeight, flips, ref at))
            return null;
        // The edges belong to a box, unless there is nothing between them
        var inside = box.Area is { Width: > 0, Height: > 0 } && at.X >= 0 && at.Y >= 0 && at.X <= box.Area.Width && at.Y <= box.Area.Height;
        if (!inside && layer is { Clips: true })
            return null;
        for (var i = one.Children.Count - 1; i >= 0; i--)
            if (
                one[i] is { Active: true } child
                && child.Get<Box>() is { Canvas: null } inner
                && Search(child, inner, box.Area.Height, mirrored ^ flips, at) is { } graphic
            )
                return graphic;
        if (!inside)
            return null;
        for (var i = one.Components.Count - 1; i >= 0; i--)
            if (one.Components[i] is Graphic { StopsTouches: true, IsLive: true } graphic)
                return graphic;
        return null;
    }
}
