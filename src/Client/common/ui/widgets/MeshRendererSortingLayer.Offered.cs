namespace Foothold.Client;

/// <summary>Sets an effect's place in the drawing order.</summary>
public sealed class MeshRendererSortingLayer : Component
{
    public Tier sortingLayer = Tier.Standing;
    public int orderInLayer = 2;
    public Visual? mr;

    protected override void OnStarted()
    {
        if ((mr ?? Get<Visual>()) is { } visual)
        {
            visual.Tier = sortingLayer;
            visual.Order = orderInLayer;
        }
    }
}
