namespace Foothold.Client;

/// <summary>Signals that an animation has reached the point that others are waiting for.</summary>
public sealed class qz_animTrigger : Component
{
    public delegate void OnAnimEnd();

    public OnAnimEnd? oae;

    public void TriggerAnim() => oae?.Invoke();
}
