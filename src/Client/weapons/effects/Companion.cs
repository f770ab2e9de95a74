namespace Foothold.Client;

/// <summary>An effect that goes where somebody goes. It hangs in its own pool, so that nobody takes it along when he dies.</summary>
public sealed class Companion : Component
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
