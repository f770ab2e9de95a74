namespace Foothold.Stage;

/// <summary>
/// Something that reacts to fingers and the mouse. It receives touches on its own graphics and on those below it that have no
/// control of their own. It keeps working while game time is paused.
/// </summary>
public class Control : Component
{
    /// <summary>How many seconds a player needs to see a new price or question.</summary>
    public const double RestSeconds = 0.8;

    /// <summary>How many seconds a new place needs to come into view, and a player to stop clicking.</summary>
    const double SurpriseSeconds = 3;

    /// <summary>How many of the actions that this control started are still running.</summary>
    int begun;

    /// <summary>Whether the control looks pressed while it is busy, instead of disabled.</summary>
    bool staysPressed;

    /// <summary>Whether the control can be used. When disabled, it still stops touches but doesn't react.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            UpdateState();
        }
    } = true;

    /// <summary>
    /// Whether an action that the control started is still running. Until it ends, the control can't be used, even if
    /// Interactable is set.
    /// </summary>
    public bool IsBusy => begun > 0;

    /// <param name="staysPressed">
    /// Whether the player has pressed this very control for the action. It then looks pressed until the action ends: a disabled
    /// control would look as if something was missing.
    /// </param>
    public void BeginBusy(bool staysPressed = false)
    {
        begun++;
        this.staysPressed |= staysPressed;
        UpdateState();
    }

    /// <summary>Ends what one call of <see cref="BeginBusy"/> has begun.</summary>
    public void EndBusy()
    {
        begun = Math.Max(0, begun - 1);
        staysPressed &= IsBusy;
        UpdateState();
    }

    /// <summary>Whether the control only waits until the player has seen what it does now.</summary>
    public bool IsResting { get; private set; }

    /// <summary>
    /// Keeps the control pressed for a moment, because the next press would buy something else than the last: players have to see
    /// the new price before they can pay it.
    /// </summary>
    public void Rest()
    {
        if (IsLive)
            Run(RestUntilSeen());
    }

    IEnumerator<Wait> RestUntilSeen()
    {
        IsResting = true;
        BeginBusy(staysPressed: true);
        try
        {
            yield return Wait.RealSeconds(RestSeconds);
        }
        finally
        {
            IsResting = false;
            EndBusy();
        }
    }

    /// <summary>
    /// Whether each click counts, however quickly they follow each other. On other controls, a double click is a single one. This is
    /// for numbers that are changed step by step, for collecting letters, where each moves up to where the last one was, and for
    /// buttons whose second press does more than the first.
    /// </summary>
    public bool CountsQuickClicks { get; set; }

    /// <summary>
    /// Whether the control only explains something while the mouse is over it. Presses go to the control that contains it.
    /// </summary>
    public bool OnlyExplains { get; set; }

    /// <summary>
    /// Whether the control ignores another click for a moment if it has appeared where the player has just clicked: that click was
    /// meant for what the control covers now. This is for buttons that can cost the player something.
    /// </summary>
    public bool NeedsAim { get; set; }

    /// <summary>When the control came under the mouse.</summary>
    double hoveredAt;

    /// <summary>Whether the control has just appeared where the player clicked something else.</summary>
    /// <param name="click">In pixels.</param>
    internal bool HasCovered(Vector2 click) =>
        (!IsHovered || World.Clock.RealTime < hoveredAt + SurpriseSeconds) && World.Interface.OnScreen(Object).Contains(click);

    public State State { get; private set; }

    /// <summary>A state to display regardless of input: the selected one of several buttons stays pressed.</summary>
    public State? ShownAs
    {
        get;
        set
        {
            field = value;
            UpdateState();
        }
    }

    public bool IsPressed { get; private set; }

    /// <summary>Whether the mouse is over the control.</summary>
    public bool IsHovered { get; private set; }

    /// <summary>Whether the mouse has moved over the control, instead of only resting there.</summary>
    bool isEntered;

    public event Action? Pressed;
    public event Action? Released;
    public event Action? Tapped;

    /// <summary>Raised when a finger has been held on the control for a while. This cancels the tap.</summary>
    public event Action? Held;

    /// <summary>
    /// Raised when the mouse has entered or left. What appears under a resting mouse, or scrolls there, is only entered once the mouse
    /// moves: the player didn't ask about it.
    /// </summary>
    public event Action? Entered;
    public event Action? Left;

    /// <summary>Raised when a finger has dragged the control, with the distance in canvas units; y points down.</summary>
    public event Action<Vector2>? Dragged;

    public event Action? StateChanged;

    internal bool WaitsForHold => Held is not null;

    /// <summary>Whether anything handles its touches. If not, the button does nothing.</summary>
    public virtual bool HasHandler =>
        Pressed is not null || Released is not null || Tapped is not null || Held is not null || Dragged is not null;

    /// <summary>How many units a finger may tremble without dragging.</summary>
    protected internal virtual float Slop => 18;

    /// <summary>Whether a finger moving in this direction drags this control, rather than one that contains it.</summary>
    protected internal virtual bool TakesDrag(Vector2 delta) => Dragged is not null;

    /// <summary>
    /// Called when a finger has come down on the control or on something inside it. Returns true if the control was moving:
    /// then the touch only stops it.
    /// </summary>
    protected internal virtual bool TryStopMoving() => false;

    protected virtual void OnPressed(Vector2 at) => Pressed?.Invoke();

    /// <summary>Called when the finger has left the screen, or another control has taken it over.</summary>
    protected virtual void OnReleased() => Released?.Invoke();

    protected virtual void OnTapped() => Tapped?.Invoke();

    /// <summary>Called when a finger has dragged the control. At is its current position, relative to the box.</summary>
    protected virtual void OnDragged(Vector2 at, Vector2 delta) => Dragged?.Invoke(delta);

    /// <summary>Called when the dragging finger has let go.</summary>
    protected virtual void OnDropped() { }

    /// <summary>
    /// Called when the wheel was turned above the control. Returning false passes this on to the control that contains it.
    /// </summary>
    /// <param name="notches">X is positive to the right, Y away from the player.</param>
    protected internal virtual bool OnWheel(Vector2 notches) => false;

    internal void Press(Vector2 at)
    {
        IsPressed = true;
        UpdateState();
        OnPressed(at);
    }

    /// <summary>Called when the finger has slid off the control, or back onto it.</summary>
    internal void Slide(bool inside)
    {
        IsPressed = inside;
        UpdateState();
    }

    internal void Release(bool tapped)
    {
        IsPressed = false;
        UpdateState();
        OnReleased();
        if (tapped)
            Tap();
    }

    void Tap()
    {
        if (!Interactable || IsBusy || !IsLive)
            return;
        World.Interface.ReportTap(this);
        World.Interface.OnBehalfOf(this, OnTapped);
    }

    /// <summary>Taps the control for a keyboard shortcut. Returns false if something is in front of it.</summary>
    public bool TapFromKeyboard()
    {
        if (!World.Interface.Reaches(World.Interface.OnScreen(Object).Middle, Object))
            return false;
        Tap();
        return true;
    }

    internal void Hold() => Held?.Invoke();

    internal void Drag(Vector2 at, Vector2 delta) => OnDragged(at, delta);

    internal void Drop() => OnDropped();

    /// <param name="moves">Whether the mouse is moving.</param>
    internal void Hover(bool over, bool moves)
    {
        if (over && !IsHovered)
            hoveredAt = World.Clock.RealTime;
        IsHovered = over;
        UpdateState();
        if (isEntered == over || over && !moves)
            return;
        isEntered = over;
        (over ? Entered : Left)?.Invoke();
    }

    /// <summary>Releases the control: it may have been closed under a finger.</summary>
    protected override void OnDisabled()
    {
        IsPressed = IsHovered = false;
        UpdateState();
    }

    void UpdateState()
    {
        // The caller may not know that its window has been closed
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
        if (!Interactable || (IsBusy && !staysPressed))
            return State.Disabled;
        if (IsPressed || IsBusy)
            return State.Pressed;
        return IsHovered ? State.Hover : State.Normal;
    }
}
