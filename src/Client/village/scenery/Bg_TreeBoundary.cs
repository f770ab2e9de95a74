namespace Foothold.Client;

/// <summary>Shows where the field ends while the player is looking for a place to build.</summary>
public sealed class Bg_TreeBoundary : Component
{
    public SceneObject? mapGrid;
    public SceneObject? boundaryObj;
    public Visual? treeBoundary;

    protected override void OnStarted()
    {
        treeBoundary = boundaryObj?.Get<Visual>();
        if (treeBoundary is not null)
            treeBoundary.Enabled = false;
    }

    protected override void OnFrame()
    {
        // The grid can only be found while it is visible
        if (!mapGrid.Exists())
            mapGrid = World.Find("GroundGrid_50x50");
        var shows = mapGrid.Exists() && mapGrid.ActiveInTree;
        if (treeBoundary is not null && treeBoundary.Enabled != shows)
            treeBoundary.Enabled = shows;
    }
}
