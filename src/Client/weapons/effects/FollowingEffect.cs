namespace Foothold.Client;

/// <summary>
/// Makes an effect follow a unit or building. The effect isn't attached to that object, so it isn't destroyed with it and can
/// return to its pool.
/// </summary>
public sealed class FollowingEffect : Component
{
    Health? followed;

    public void Follow(Health target) => followed = target;

    /// <summary>Ends the effect, unless it already follows somebody else.</summary>
    public void Leave(Health target)
    {
        if (followed == target)
            followed = null;
    }

    protected override void OnLateFrame()
    {
        if (followed is { IsDestroyed: false, hasDestroyed: false, isResBox: false, Object.ActiveInTree: true })
            Object.Position = followed.Object.Position;
        else
            Object.Active = false;
    }
}
