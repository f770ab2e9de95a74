namespace Foothold.Stage;

/// <summary>How components become active.</summary>
public sealed partial class World
{
    /// <summary>
    /// Delays OnCreated until a whole tree exists, so that its parts can find each other; nested trees count as one.
    /// </summary>
    internal T Build<T>(Func<T> build)
    {
        if (unborn is not null)
            return build();
        var made = unborn = [];
        try
        {
            return build();
        }
        finally
        {
            unborn = null;
            foreach (var component in made)
                Create(component);
        }
    }

    internal void CreateOrDelay(Component component)
    {
        if (unborn is not null)
            unborn.Add(component);
        else
            Create(component);
    }

    void Create(Component component)
    {
        if (component.IsDestroyed)
            return;
        component.WasCreated = true;
        Register(component);
        Call(component, LifecycleEvents.Created);
        component.Refresh();
    }

    /// <summary>Notifies a component that has become active, for the first time or again.</summary>
    internal void Activate(Component component)
    {
        Call(component, LifecycleEvents.Enabled);
        if (!component.WasStarted)
            newcomers.Enqueue(component);
        var wants = component.Wants;
        if ((wants & LifecycleEvents.PhysicsStep) != 0)
            physicsSteps.Add(component);
        if ((wants & LifecycleEvents.Frame) != 0)
            frames.Add(component);
        if ((wants & LifecycleEvents.LateFrame) != 0)
            lateFrames.Add(component);
        if ((wants & LifecycleEvents.Paused) != 0)
            pauses.Add(component);
        if ((wants & LifecycleEvents.Resumed) != 0)
            resumptions.Add(component);
    }

    void StartNewcomers()
    {
        while (newcomers.TryDequeue(out var component))
        {
            if (component.WasStarted || !component.IsLive)
                continue;
            component.WasStarted = true;
            Call(component, LifecycleEvents.Started);
        }
    }

    /// <summary>Calls an event of a component. If it throws, the error is logged and the others continue.</summary>
    internal void Call(Component component, LifecycleEvents moment)
    {
        if ((component.Wants & moment) == 0)
            return;
        try
        {
            component.Raise(moment);
        }
        catch (Exception e)
        {
            Log.Error($"{component.GetType().Name} on {component.Object.Path} failed when {moment}", e);
        }
    }
}
