namespace Foothold.Stage;

/// <summary>Destruction in two stages: objects count as null at once, and are notified at the end of the frame or step.</summary>
public sealed partial class World
{
    internal void Destroy(SceneObject root)
    {
        if (root.IsDestroyed)
            return;
        root.LeaveParent();
        foreach (var one in root.SelfAndDescendants())
        {
            one.IsDestroyed = true;
            Names.Remove(one.Name, one);
            if (one.Tag is not null)
                Tags.Remove(one.Tag, one);
            foreach (var component in one.Components)
                component.IsDestroyed = true;
        }
        destroyed.Add(root);
    }

    internal void Destroy(Component component)
    {
        if (component.IsDestroyed)
            return;
        component.IsDestroyed = true;
        component.Object.Forget(component);
        destroyed.Add(component);
    }

    /// <summary>Notifies the components of a destroyed object now, not at the end of the frame or step.</summary>
    internal void NotifyNow(SceneObject root)
    {
        if (!destroyed.Remove(root))
            return;
        EndAll(root);
    }

    void NotifyDestroyed()
    {
        // The notified components may destroy others
        for (var i = 0; i < destroyed.Count; i++)
            if (destroyed[i] is SceneObject root)
                EndAll(root);
            else
                End((Component)destroyed[i]);
        destroyed.Clear();
    }

    void EndAll(SceneObject root)
    {
        foreach (var one in root.SelfAndDescendants())
        foreach (var component in one.Components)
            End(component);
    }

    void End(Component component)
    {
        RoutinesOf(component).Stop(component);
        if (component.WasLive)
            Call(component, LifecycleEvents.Disabled);
        component.WasLive = false;
        if (component.WasCreated)
            Call(component, LifecycleEvents.Destroyed);
        Unregister(component);
    }
}
