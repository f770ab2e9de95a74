namespace Foothold.Client;

/// <summary>Gives an effect its place among all that is drawn.</summary>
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
