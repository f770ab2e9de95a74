namespace Foothold.Stage;

/// <summary>One finger on the interface, from its first touch to its end.</summary>
sealed class Finger
{
    /// <summary>The duration of a long press in seconds.</summary>
    const double LongPressSeconds = 0.5;

    /// <summary>The control on which the finger came down.</summary>
    Control? pressed;

    /// <summary>The control that the finger drags: often the list that contains a button.</summary>
    Control? dragged;
    Vector2 began;
    double since;
    bool isDown;
    bool hasMoved;
    bool hasHeld;

    public int Id { get; private set; }
    public bool IsOver { get; private set; }

    /// <summary>
    /// Whether the mouse is being dragged from a sign in the world, or from something that can't be pressed, and can drag what lies behind.
    /// </summary>
    public bool IsFree { get; private set; }

    /// <param name="canPress">Whether it presses the control. Otherwise it can only drag.</param>
    public void Begin(Interface ui, Touch touch, Control? control, double now, bool canPress)
    {
        Id = touch.Id;
        IsOver = IsFree = false;
        pressed = control;
        dragged = null;
        began = touch.Position;
        since = now;
        hasMoved = false;
        hasHeld = false;
        for (var at = control?.Object; at is not null; at = at.Parent)
            if (at.Get<Control>() is { IsLive: true } above && above.TryStopMoving())
                pressed = above;
        isDown = canPress && pressed is { Interactable: true };
        if (isDown)
            pressed!.Press(ui.Within(pressed.Object, touch.Position));
    }

    public void Follow(Interface ui, Touch touch, double now)
    {
        IsOver = touch.IsOver;
        if (touch.Phase == TouchPhase.Moved)
            Move(ui, touch);
        // A finger that has already lifted is a tap, however late the frame is
        if (
            !IsOver
            && !hasMoved
            && !hasHeld
            && now - since >= LongPressSeconds
            && pressed is { IsPressed: true, WaitsForHold: true, IsLive: true }
        )
        {
            hasHeld = true;
            pressed.Hold();
        }
        if (IsOver)
            End(lifted: touch.Phase == TouchPhase.Ended);
    }

    void Move(Interface ui, Touch touch)
    {
        if (!hasMoved && Vector2.Distance(touch.Position, began) > (pressed?.Slop ?? 0) * ui.Scale)
        {
            hasMoved = true;
            dragged = TakerOf(touch.Position - began);
            IsFree = touch.Id == Input.Mouse && dragged is null && (pressed is null || pressed.Object.GetInParents<Marker>() is not null);
            if (IsFree || dragged != pressed && dragged is not null)
                LetGo(tapped: false);
        }
        if (dragged is { IsLive: true })
        {
            var at = ui.Within(dragged.Object, touch.Position);
            dragged.Drag(at, at - ui.Within(dragged.Object, touch.Position - touch.Moved));
        }
        else if (isDown && pressed is { IsLive: true })
            pressed.Slide(ui.ControlAt(touch.Position) == pressed);
    }

    Control? TakerOf(Vector2 direction)
    {
        for (var at = pressed?.Object; at is not null; at = at.Parent)
            if (at.Get<Control>() is { IsLive: true, Interactable: true } control && control.TakesDrag(direction))
                return control;
        return null;
    }

    void End(bool lifted)
    {
        var drag = dragged;
        var tapped = lifted && dragged is null && !hasHeld;
        dragged = null;
        if (drag is { IsLive: true })
            drag.Drop();
        LetGo(tapped);
    }

    void LetGo(bool tapped)
    {
        var one = pressed;
        pressed = null;
        if (isDown && one.Exists())
            one.Release(tapped && one.IsPressed);
        isDown = false;
    }
}
