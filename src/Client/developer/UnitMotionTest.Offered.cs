namespace Foothold.Client;

/// <summary>For developers: gives a unit something to look at.</summary>
public sealed class UnitMotionTest : Component
{
    public UnitBattle? unit;
    public SceneObject? target;

    protected override void OnCreated()
    {
        if (target is not null)
            unit?.UnitTest(target);
    }
}
