namespace Foothold.Client;

/// <summary>A scene's own way to mark where a squad goes: the squad's mark appears there.</summary>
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
