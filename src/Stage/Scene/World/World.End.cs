namespace Foothold.Stage;

/// <summary>The two halves of an end: counted as none at once, told of it at the end of the frame or step.</summary>
public sealed partial class World
{
    internal void Destroy(SceneObject root)
    {
        if (root.IsDestroyed)
            return;
        root.LeaveParent();
        foreach (var one in root.WithAllBelow())
        {
            one.IsDestroyed = true;
            Names.Remove(one.Name, one);
            if (one.Tag is not null)
                Tags.Remove(one.Tag, one);
            foreach (var component in one.Components)
                component.IsDestroyed = true;
        }
        dead.Add(root);
    }

    internal void Destroy(Component component)
    {
        if (component.IsDestroyed)
            return;
        component.IsDestroyed = true;
        component.Object.Forget(component);
        dead.Add(component);
    }

    internal void Bury(SceneObject root)
    {
        if (!dead.Remove(root))
            return;
        TellAll(root);
    }

    void BuryDead()
    {
        // Who hears of an end may end others
        for (var i = 0; i < dead.Count; i++)
            if (dead[i] is SceneObject root)
                TellAll(root);
            else
                Tell((Component)dead[i]);
        dead.Clear();
    }

    void TellAll(SceneObject root)
    {
        foreach (var one in root.WithAllBelow())
        foreach (var component in one.Components)
            Tell(component);
    }

    void Tell(Component component)
    {
        RoutinesOf(component).Stop(component);
        if (component.WasLive)
            Call(component, Moments.Disabled);
        component.WasLive = false;
        if (component.WasCreated)
            Call(component, Moments.Destroyed);
        Unseat(component);
    }
}
