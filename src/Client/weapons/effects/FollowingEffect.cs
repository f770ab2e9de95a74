namespace Foothold.Client;

/// <summary>
/// An effect that follows somebody. It stays in its own pool's hierarchy, so that it isn't destroyed along with them.
/// </summary>
public sealed class FollowingEffect : Component
{
    SceneObject? whom;

    public void Follow(SceneObject one) => whom = one;

    protected override void OnLateFrame()
    {
        if (whom is { IsDestroyed: false, ActiveInTree: true })
            Object.Position = whom.Position;
        else
            Object.Active = false;
    }
}
