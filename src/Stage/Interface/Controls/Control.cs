namespace Foothold.Stage;

/// <summary>
/// Something that answers to fingers and the mouse. It hears of touches on its own graphics and on those below it that have no
/// control of their own. Everything goes on while game time stands still.
/// </summary>
public class Control : Component
{
    /// <summary>How many things it began that aren't over.</summary>
    int begun;

    /// <summary>Whether it can be used. Switched off it still stops touches, but doesn't answer.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Restate();
        }
    } = true;

    /// <summary>What it began isn't over yet. Until then it can't be used again, whatever else is said about it.</summary>
    public bool IsResting => begun > 0;

    public void Rest()
    {
        begun++;
        Restate();
    }

    /// <summary>Once for each <see cref="Rest"/>.</summary>
    public void Wake()
    {
        begun = Math.Max(0, begun - 1);
        Restate();
    }

    public State State { get; private set; }

    /// <summary>A state to show whatever happens: the chosen one of several keys stays pressed.</summary>
    public State? ShownAs
    {
        get;
        set
        {
            field = value;
            Restate();
        }
    }

    public bool IsPressed { get; private set; }

    /// <summary>The mouse is over it.</summary>
    public bool IsHovered { get; private set; }

    public event Action? Pressed;
    public event Action? Released;
    public event Action? Tapped;

    /// <summary>A finger has stayed on it for a while. The tap is off then.</summary>
    public event Action? Held;

    /// <summary>The mouse came or went.</summary>
    public event Action? Entered;
    public event Action? Left;

    /// <summary>A finger has moved it, in canvas units; down is more, as inside a box.</summary>
    public event Action<Vector2>? Dragged;

    public event Action? StateChanged;

    internal bool WaitsForHold => Held is not null;

    /// <summary>Somebody waits for its touches. A key for which this isn't true does nothing.</summary>
    public virtual bool IsAnswered =>
        Pressed is not null || Released is not null || Tapped is not null || Held is not null || Dragged is not null;

    /// <summary>Units that a finger may tremble without dragging.</summary>
    protected internal virtual float Slop => 18;

    /// <summary>Whether a finger that moves this way drags this control, instead of one that it lies on.</summary>
    protected internal virtual bool TakesDrag(Vector2 way) => Dragged is not null;

    /// <summary>
    /// A finger came down on it, or on something that lies on it. True if it was moving, and the touch is spent on stopping it.
    /// </summary>
    protected internal virtual bool Halt() => false;

    protected virtual void OnPressed(Vector2 at) => Pressed?.Invoke();

    /// <summary>The finger has left the screen, or somebody else got hold of it.</summary>
    protected virtual void OnReleased() => Released?.Invoke();

    protected virtual void OnTapped() => Tapped?.Invoke();

    /// <summary>At is where the finger is now, seen from the box.</summary>
    protected virtual void OnDragged(Vector2 at, Vector2 way) => Dragged?.Invoke(way);

    /// <summary>The dragging finger has let go.</summary>
    protected virtual void OnDropped() { }

    /// <summary>The wheel turned above it. False hands it on to what it lies on.</summary>
    protected internal virtual bool OnWheel(float notches) => false;

    internal void Press(Vector2 at)
    {
        IsPressed = true;
        Restate();
        OnPressed(at);
    }

    /// <summary>The finger slid off its edge, or back again.</summary>
    internal void Slide(bool inside)
    {
        IsPressed = inside;
        Restate();
    }

    internal void Release(bool tapped)
    {
        IsPressed = false;
        Restate();
        OnReleased();
        if (tapped)
            Tap();
    }

    void Tap()
    {
        if (!Interactable || IsResting || !IsLive)
            return;
        World.Interface.Tell(this);
        World.Interface.InNameOf(this, OnTapped);
    }

    /// <summary>A key of the keyboard stands for it: the same as a tap, wherever a finger could tap it.</summary>
    public void TapByKey()
    {
        if (World.Interface.Reaches(World.Interface.OnScreen(Object).Middle, Object))
            Tap();
    }

    internal void Hold() => Held?.Invoke();

    internal void Drag(Vector2 at, Vector2 way) => OnDragged(at, way);

    internal void Drop() => OnDropped();

    internal void Hover(bool over)
    {
        IsHovered = over;
        Restate();
        (over ? Entered : Left)?.Invoke();
    }

    /// <summary>What closes under a finger comes back at rest.</summary>
    protected override void OnDisabled()
    {
        IsPressed = IsHovered = false;
        Restate();
    }

    void Restate()
    {
        // Whoever wakes it may not know that its window is closed
        if (IsDestroyed)
            return;
        var state = ShownAs ?? OwnState();
        if (state == State)
            return;
        State = state;
        StateChanged?.Invoke();
    }

    State OwnState()
    {
        if (!Interactable || IsResting)
            return State.Disabled;
        if (IsPressed)
            return State.Pressed;
        return IsHovered ? State.Hover : State.Normal;
    }
}
