namespace Foothold.Client;

/// <summary>For a scene's own effects: whatever was gained flies from there to its counter.</summary>
public sealed class GainResourceFx : Component
{
    public void Init(int paramResIndex, float amount, float maxCapacity) =>
        Building.ShowResourceGainFx(paramResIndex, amount, maxCapacity, Object.Position);
}
