namespace Foothold.Client;

/// <summary>A sign over a full store whose size doesn't change with the camera's zoom.</summary>
public sealed class UI_HarvestIcon : Component
{
    public Building? targetBuilding;

    public void SetTargetBuilding(Building building)
    {
        targetBuilding = building;
        Object.GetOrAdd<UI_Fixing>().Init(building.Object, false, building.OverRoof);
    }

    public void Harvest() => targetBuilding.OrNull()?.DoHarvest();
}
