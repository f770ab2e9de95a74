namespace Foothold.Client;

/// <summary>A sign over a full store that keeps its size, however near the camera is.</summary>
public sealed class UI_HarvestIcon : Component
{
    const float Above = 1.5f;

    public SceneObject? icon;
    public Building? targetBuilding;

    public void SetTargetBuilding(Building building)
    {
        targetBuilding = building;
        Object.GetOrAdd<UI_Fixing>().Init(building.Object, false, new(0, Above, 0));
    }

    public void Harvest() => targetBuilding.OrNone()?.DoHarvest();
}
