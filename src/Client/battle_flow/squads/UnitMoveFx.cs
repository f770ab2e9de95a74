namespace Foothold.Client;

/// <summary>Marks where a squad goes, and returns to its pool.</summary>
public sealed class UnitMoveFx : Component
{
    public DropUnitButton? dub;
    public PoolManager? pm;

    public void Init(DropUnitButton dub, PoolManager pm, Vector3 ps)
    {
        this.dub = dub;
        this.pm = pm;
        Object.Position = ps;
    }

    public void HideFx() => pm?.PushObject(Object);
}
