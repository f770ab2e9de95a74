namespace Foothold.Client;

/// <summary>A scene's own mark, from a pool, for the place where a squad goes.</summary>
public sealed class UnitMoveFx : Component
{
    public DropUnitButton? dub;
    PoolManager? pm;

    public void Init(DropUnitButton dub, PoolManager pm, Vector3 ps)
    {
        this.dub = dub;
        this.pm = pm;
        Object.Position = ps;
    }

    public void HideFx() => pm?.PushObject(Object);
}
