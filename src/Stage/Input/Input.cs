namespace Foothold.Stage;

/// <summary>
/// The player's input in this frame. The window and the journeys fill it in; the game only reads it. The mouse is finger 1
/// while its left button is down, and its wheel is a pinch.
/// </summary>
public sealed class Input
{
    /// <summary>The finger number of the mouse.</summary>
    public const int Mouse = 1;

    readonly List<Touch> touches = [];
    readonly List<Touch> waiting = [];
    readonly List<KeyPress> keys = [];
    readonly List<KeyPress> waitingKeys = [];
    readonly HashSet<Key> held = [];
    string waitingText = "";
    Vector2 waitingWheel;

    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>Keys pressed since the last frame, including repeats.</summary>
    public IReadOnlyList<KeyPress> Keys => keys;

    /// <summary>Finished characters typed since the last frame. They only arrive while TextPlace is set.</summary>
    public string Text { get; private set; } = "";

    /// <summary>
    /// Characters still being composed, as in Korean or Chinese; the text field shows them after its text. When it loses the
    /// focus it accepts them, or the last character would be lost.
    /// </summary>
    public string Composition { get; set; } = "";

    /// <summary>
    /// The position of the active text field, in pixels; the system opens its list of candidates next to it. Null while nobody
    /// wants text: then typed letters only count as keys, and no input method gets in the way.
    /// </summary>
    public Area? TextPlace { get; set; }

    /// <summary>The position of the mouse; null for fingers and after it has left the window.</summary>
    public Vector2? Hover
    {
        get => HasMouse ? field : null;
        set
        {
            field = value;
            HasMouse |= value is not null;
        }
    }

    /// <summary>Whether the player was last seen with a mouse, not with a finger. The mouse may be outside the window now.</summary>
    public bool HasMouse { get; private set; }

    /// <summary>
    /// Notches of the wheel since the last frame: X is positive to the right, for wheels that tilt and touchpads, and Y away from the
    /// player.
    /// </summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>Whether the key was pressed since the last frame. Holding it down doesn't count again.</summary>
    public bool Pressed(Key key)
    {
        foreach (var press in keys)
            if (press.Key == key && !press.Repeats)
                return true;
        return false;
    }

    /// <summary>
    /// Whether the key is down. One that was pressed and released between two frames counts as down for one frame.
    /// </summary>
    public bool Holds(Key key)
    {
        if (held.Contains(key))
            return true;
        foreach (var press in keys)
            if (press.Key == key)
                return true;
        return false;
    }

    public void Touch(int id, TouchPhase phase, Vector2 at)
    {
        HasMouse &= id == Mouse;
        waiting.Add(new(id, phase, at, Vector2.Zero));
    }

    public void Press(Key key, Modifiers with = Modifiers.None, bool repeats = false)
    {
        waitingKeys.Add(new(key, with, repeats));
        // A key combined with Control or Alt doesn't move anything
        if ((with & ~Modifiers.Shift) == Modifiers.None)
            held.Add(key);
    }

    public void Release(Key key) => held.Remove(key);

    public void Type(string text) => waitingText += text;

    public void TurnWheel(Vector2 notches)
    {
        HasMouse = true;
        waitingWheel += notches;
    }

    /// <summary>Cancels all touches and releases all keys, because the window has lost the input focus.</summary>
    public void ReleaseAll()
    {
        held.Clear();
        foreach (var touch in touches)
            Touch(touch.Id, TouchPhase.Cancelled, touch.Position);
        foreach (var next in waiting.ToArray())
            if (next.Phase == TouchPhase.Began)
                Touch(next.Id, TouchPhase.Cancelled, next.Position);
    }

    /// <summary>Makes a finger that has lifted one that was cancelled, so that it taps nothing.</summary>
    internal Touch Cancel(Touch touch) => touches[touches.IndexOf(touch)] = touch with { Phase = TouchPhase.Cancelled };

    /// <summary>
    /// Processes the input since the last frame. A finger has one phase per frame: if it came down or moved, and went up in between, the
    /// end is kept for the next frame, so that no tap or flick is lost.
    /// </summary>
    internal void BeginFrame()
    {
        Text = waitingText;
        waitingText = "";
        Wheel = waitingWheel;
        waitingWheel = Vector2.Zero;
        keys.Clear();
        keys.AddRange(waitingKeys);
        waitingKeys.Clear();
        for (var i = touches.Count - 1; i >= 0; i--)
            if (touches[i].IsOver)
                touches.RemoveAt(i);
            else
                touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Moved = Vector2.Zero };
        var left = 0;
        for (var i = 0; i < waiting.Count; i++)
            if (HasWaiting(waiting[i].Id, left) || !Take(waiting[i]))
                waiting[left++] = waiting[i];
        waiting.RemoveRange(left, waiting.Count - left);
    }

    /// <summary>Whether one of the first events that have to wait belongs to this finger.</summary>
    bool HasWaiting(int id, int count)
    {
        for (var i = 0; i < count; i++)
            if (waiting[i].Id == id)
                return true;
        return false;
    }

    /// <summary>Applies an event. Returns false if it has to wait for the next frame, along with the finger's later ones.</summary>
    bool Take(Touch next)
    {
        var at = -1;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id == next.Id)
                at = i;
        if (at < 0)
        {
            if (next.Phase == TouchPhase.Began)
                touches.Add(next);
            return true;
        }
        var last = touches[at];
        // A quick flick may move and end within one frame. If nobody saw it move, it would count as a tap
        if (last.Phase == TouchPhase.Began || last.IsOver || next.Phase == TouchPhase.Ended && last.Moved != Vector2.Zero)
            return false;
        touches[at] = next with { Phase = next.IsOver ? next.Phase : TouchPhase.Moved, Moved = last.Moved + next.Position - last.Position };
        return true;
    }
}
