namespace Foothold.Client;

/// <summary>Leaves prints on the ground behind whoever walks in a battle.</summary>
public sealed class AddFoot : Component
{
    public float rotateInterval = 0.5f;
    public SpriteSet? footParticle;
    UnitBattle? ub;
    float phase;

    protected override void OnCreated() => ub = Object.GetInParents<UnitBattle>();

    protected override void OnFrame()
    {
        if (
            ub is not { battleStarted: true, isDead: false, curState: UnitBattle.State.Moving }
            || (phase += Clock.FrameTime) < rotateInterval
        )
            return;
        phase -= rotateInterval;
        Effect.Instance.Print(footParticle!, Object.Position, ub.dirBodySnap);
    }
}
