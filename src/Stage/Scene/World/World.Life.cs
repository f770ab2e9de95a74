namespace Foothold.Stage;

/// <summary>How components come to life.</summary>
public sealed partial class World
{
    /// <summary>Holds back Created until a whole tree stands, so that its parts find each other; nested trees count as one.</summary>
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

    internal void Welcome(Component component)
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
        Seat(component);
        Call(component, Moments.Created);
        component.Refresh();
    }

    /// <summary>The component has come to life: for the first time, or again.</summary>
    internal void Join(Component component)
    {
        Call(component, Moments.Enabled);
        if (!component.WasStarted)
            newcomers.Enqueue(component);
        var wants = component.Wants;
        if ((wants & Moments.PhysicsStep) != 0)
            physicsSteps.Add(component);
        if ((wants & Moments.Frame) != 0)
            frames.Add(component);
        if ((wants & Moments.LateFrame) != 0)
            lateFrames.Add(component);
        if ((wants & Moments.Paused) != 0)
            pauses.Add(component);
        if ((wants & Moments.Resumed) != 0)
            resumptions.Add(component);
    }

    void StartNewcomers()
    {
        while (newcomers.TryDequeue(out var component))
        {
            if (component.WasStarted || !component.IsLive)
                continue;
            component.WasStarted = true;
            Call(component, Moments.Started);
        }
    }

    /// <summary>One component's failure is logged and stays its own.</summary>
    internal void Call(Component component, Moments moment)
    {
        if ((component.Wants & moment) == 0)
            return;
        try
        {
            component.Reach(moment);
        }
        catch (Exception e)
        {
            Log.Error($"{component.GetType().Name} on {component.Object.Path} failed when {moment}", e);
        }
    }
}
