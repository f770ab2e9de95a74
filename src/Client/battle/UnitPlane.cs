namespace Foothold.Client;

/// <summary>A plane on its run over the field.</summary>
public sealed partial class UnitPlane : Component
{
    /// <summary>Carries a squad to where it jumps.</summary>
    public void Init(Vector3 goal) { }
}
