namespace Foothold.Client;

/// <summary>A building that improves units.</summary>
public sealed partial class BuildingResearch : Component
{
    public void CheckUnderResearching() { }
    public void ActionCancel() { }
    public void Export(Json village) { }
}
