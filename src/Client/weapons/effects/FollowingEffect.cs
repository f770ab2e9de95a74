namespace Foothold.Client;

/// <summary>
/// Makes an effect follow a unit or building. The effect isn't attached to that object, so it isn't destroyed with it and can
/// return to its pool.
/// </summary>
public sealed class FollowingEffect : Component
{
    SceneObject? followed;

    public void Follow(SceneObject target) => followed = target;

    protected override void OnLateFrame()
    {
        if (followed is { IsDestroyed: false, ActiveInTree: true })
            Object.Position = followed.Position;
        else
            Object.Active = false;
    }
}
