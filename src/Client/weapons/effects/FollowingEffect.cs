namespace Foothold.Client;

/// <summary>
/// Makes an effect follow a unit or building. The effect isn't attached to that object, so it isn't destroyed with it and can
/// return to its pool.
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
