namespace Foothold.Client;

/// <summary>Lets a scene mark the place where a squad goes.</summary>
public sealed class UnitMoveFx : Component
{
    public DropUnitButton? dub;

    public void Init(DropUnitButton dub, PoolManager pm, Vector3 ps)
    {
        this.dub = dub;
        dub.ViewMoveEffect(ps);
    }

    public void HideFx() => dub.OrNull()?.HideMoveEffect();
}
