namespace Foothold.Client;

/// <summary>A building that improves units.</summary>
public sealed partial class BuildingResearch : Component
{
    public void CheckUnderResearching() { }
    public void ActionCancel() { }
    /// <summary>Takes the bar away that shows how far the research is.</summary>
    public void ProgressDelete() { }
    public void Export(Json village) { }
}
