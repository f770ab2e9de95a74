namespace Foothold.Stage;

/// <summary>
/// A part of a scene object that does something. Override only the events you need; the others cost nothing. OnCreated runs
/// inside the call that creates the object, OnStarted before its first frame, OnDestroyed at the end of the frame or step.
/// </summary>
public abstract class Component : Thing
{
    bool enabled = true;
    internal bool WasCreated;
    internal bool WasStarted;
    internal bool WasLive;

    /// <summary>The events that the component overrides.</summary>
    internal readonly LifecycleEvents Wants;

    /// <summary>The events for which the component is currently registered.</summary>
    internal LifecycleEvents Listed;

    protected Component() => Wants = OverriddenEvents.Of(GetType());

    /// <summary>The object to which the component belongs. It is set before OnCreated.</summary>
    public SceneObject Object { get; internal set; } = null!;
    public World World => Object.World;
    public Clock Clock => Object.World.Clock;

    /// <summary>The component's own switch. It gets no frames if it is disabled or its object is inactive.</summary>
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

    /// <summary>Runs every 0.02 s of game time.</summary>
    protected virtual void OnPhysicsStep() { }

    protected virtual void OnFrame() { }

    /// <summary>Runs after every component's frame and all routines and animations.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>Runs when the window was minimised or the machine has gone to sleep.</summary>
    protected virtual void OnPaused() { }

    protected virtual void OnResumed() { }

    /// <summary>The sibling component of this kind, if there is one.</summary>
    public T? Get<T>()
        where T : class => Object.Get<T>();

    /// <summary>
    /// Starts a routine. Its first step runs inside this call. It ends with this component, or when the object is deactivated;
    /// it is never paused.
    /// </summary>
    public Routine Run(IEnumerator<Wait> steps) => World.RoutinesOf(this).Start(this, steps);

    public void StopRoutines() => World.RoutinesOf(this).Stop(this);

    /// <summary>
    /// Calls an action later, in game time, even if the object is inactive by then; only destroying it prevents the call.
    /// </summary>
    public void CallAfter(double seconds, Action action) => World.RoutinesOf(this).CallAfter(this, seconds, action);

    /// <summary>Cancels a call scheduled by CallAfter.</summary>
    public void CancelCall(Action action) => World.RoutinesOf(this).CancelCall(this, action);

    /// <summary>Removes this component from its object.</summary>
    public void Destroy() => World.Destroy(this);

    internal void Raise(LifecycleEvents moment)
    {
        switch (moment)
        {
            case LifecycleEvents.Created:
                OnCreated();
                break;
            case LifecycleEvents.Enabled:
                OnEnabled();
                break;
            case LifecycleEvents.Started:
                OnStarted();
                break;
            case LifecycleEvents.PhysicsStep:
                OnPhysicsStep();
                break;
            case LifecycleEvents.Frame:
                OnFrame();
                break;
            case LifecycleEvents.LateFrame:
                OnLateFrame();
                break;
            case LifecycleEvents.Disabled:
                OnDisabled();
                break;
            case LifecycleEvents.Destroyed:
                OnDestroyed();
                break;
            case LifecycleEvents.Paused:
                OnPaused();
                break;
            case LifecycleEvents.Resumed:
                OnResumed();
                break;
        }
    }

    /// <summary>Tells the component whether it has become active or inactive.</summary>
    internal void Refresh()
    {
        if (IsLive == WasLive || IsDestroyed)
            return;
        WasLive = !WasLive;
        if (WasLive)
            World.Activate(this);
        else
            World.Call(this, LifecycleEvents.Disabled);
    }
}
