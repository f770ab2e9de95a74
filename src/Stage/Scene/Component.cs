namespace Foothold.Stage;

/// <summary>
/// A part of a scene object that does something. Override the moments you need; nobody calls the others.
/// Created comes inside the call that makes the object, Started before its first frame, Destroyed at the end of the frame or step.
/// </summary>
public abstract class Component : Thing
{
    bool enabled = true;
    internal bool WasCreated;
    internal bool WasStarted;
    internal bool WasLive;

    /// <summary>Those in which it has something to do.</summary>
    internal readonly Moments Wants;

    /// <summary>The rounds that this component stands in.</summary>
    internal Moments Listed;

    protected Component() => Wants = MomentsOf.Kind(GetType());

    /// <summary>The object that this is a part of. Set before Created.</summary>
    public SceneObject Object { get; internal set; } = null!;
    public World World => Object.World;
    public Clock Clock => Object.World.Clock;

    /// <summary>Own switch. A component that is off, or whose object isn't active, gets no frames.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            Object.Change();
            Refresh();
        }
    }

    public bool IsLive => enabled && WasCreated && !IsDestroyed && Object.ActiveInTree;

    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnStarted() { }

    /// <summary>Every 0.02 s of game time.</summary>
    protected virtual void OnPhysicsStep() { }

    protected virtual void OnFrame() { }

    /// <summary>After every component's frame and all routines and value animations.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>The window was minimised or the machine went to sleep.</summary>
    protected virtual void OnPaused() { }

    protected virtual void OnResumed() { }

    /// <summary>The sibling component of this kind, if there is one.</summary>
    public T? Get<T>()
        where T : class => Object.Get<T>();

    /// <summary>
    /// Starts a routine: its first step runs at once, inside this call. It ends with this component, or when the object is
    /// switched off; it never pauses.
    /// </summary>
    public Routine Run(IEnumerator<Wait> steps) => World.RoutinesOf(this).Start(this, steps);

    public void StopRoutines() => World.RoutinesOf(this).Stop(this);

    /// <summary>Calls later, by game time, even if the object is inactive by then; only destroying it prevents the call.</summary>
    public void CallAfter(double seconds, Action action) => World.RoutinesOf(this).CallAfter(this, seconds, action);

    /// <summary>Takes back what CallAfter promised for this method.</summary>
    public void CancelCall(Action action) => World.RoutinesOf(this).CancelCall(this, action);

    /// <summary>Takes this component off its object.</summary>
    public void Destroy() => World.Destroy(this);

    internal void Reach(Moments moment)
    {
        switch (moment)
        {
            case Moments.Created:
                OnCreated();
                break;
            case Moments.Enabled:
                OnEnabled();
                break;
            case Moments.Started:
                OnStarted();
                break;
            case Moments.PhysicsStep:
                OnPhysicsStep();
                break;
            case Moments.Frame:
                OnFrame();
                break;
            case Moments.LateFrame:
                OnLateFrame();
                break;
            case Moments.Disabled:
                OnDisabled();
                break;
            case Moments.Destroyed:
                OnDestroyed();
                break;
            case Moments.Paused:
                OnPaused();
                break;
            case Moments.Resumed:
                OnResumed();
                break;
        }
    }

    /// <summary>Tells the component whether it has become live or ceased to be.</summary>
    internal void Refresh()
    {
        if (IsLive == WasLive || IsDestroyed)
            return;
        WasLive = !WasLive;
        if (WasLive)
            World.Join(this);
        else
            World.Call(this, Moments.Disabled);
    }
}
