namespace Foothold.Client;

/// <summary>Says that something which moves has come to where others wait for it.</summary>
public sealed class qz_animTrigger : Component
{
    public delegate void OnAnimEnd();

    public OnAnimEnd? oae;

    public void TriggerAnim() => oae?.Invoke();
}
