namespace Foothold.Client;

/// <summary>Lets a scene make gained resources fly from this object to their counter. Then the object is destroyed.</summary>
public sealed class GainResourceFx : Component
{
    public void Init(int paramResIndex, float amount, float maxCapacity)
    {
        Building.ShowResourceGainFx(paramResIndex, amount, maxCapacity, Object.Position);
        Object.DestroyAfter(2);
    }
}
