namespace Foothold.Client;

/// <summary>A sign over a full store that keeps its size, however near the camera is.</summary>
public sealed class UI_HarvestIcon : Component
{
    public Building? targetBuilding;

    public void SetTargetBuilding(Building building)
    {
        targetBuilding = building;
        Object.GetOrAdd<UI_Fixing>().Init(building.Object, false, building.OverRoof);
    }

    public void Harvest() => targetBuilding.OrNone()?.DoHarvest();
}
