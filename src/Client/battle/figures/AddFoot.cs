namespace Foothold.Client;

/// <summary>Leaves tracks behind anything that walks or drives.</summary>
public sealed class AddFoot : Component
{
    public SpriteSet? footParticle;

    /// <summary>The distance from one print to the next.</summary>
    public float stride = 1;

    UnitBattle ub = null!;
    Vector3 last;

    protected override void OnCreated() => ub = Object.Require<UnitBattle>();

    protected override void OnFrame()
    {
        if (
            ub is not { initialized: true, isDead: false, curState: UnitBattle.State.Moving }
            || Vector3.DistanceSquared(Object.Position, last) < stride * stride
        )
            return;
        last = Object.Position;
        Effect.Instance.Print(footParticle!, last, ub.dirBodySnap);
    }
}
