namespace Foothold.Client;

/// <summary>For effects of a scene's own: what was gained flies from there to its counter.</summary>
public sealed class GainResourceFx : Component
{
    public void Init(int paramResIndex, float amount, float maxCapacity) =>
        Building.ShowResourceGainFx(paramResIndex, amount, maxCapacity, Object.Position);
}
