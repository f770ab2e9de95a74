namespace Foothold.Stage;

/// <summary>Something that cameras see, as long as it is live.</summary>
public abstract class Visual : Component
{
    private protected Visual() { }

    /// <summary>Where it stands in the gallery; below zero if it isn't there.</summary>
    internal int Index = -1;

    /// <summary>When it is painted.</summary>
    public Tier Tier { get; set; } = Tier.Standing;

    /// <summary>
    /// Moves it towards the viewer among its neighbours: what stands or flies by hundredths of a unit, so that a gun covers
    /// its hull and a flash the gun; what lies flat follows this number alone.
    /// </summary>
    public int Order { get; set; }

    protected override void OnEnabled()
    {
        // On the interface a showcase shows it, and no camera
        if (Object.GetInParents<Canvas>() is null)
            World.Gallery.Add(this);
    }

    protected override void OnDisabled() => World.Gallery.Remove(this);

    /// <summary>Tells one painting what there is to see. Painting only reads the world.</summary>
    internal abstract void Show(Painting painting);

    /// <summary>
    /// For a visual that paints itself: what it covers, and a number that stays the same as long as its looks do; none if it can't tell.
    /// </summary>
    internal virtual (SKRect Place, ulong? Look) Look(Painting painting) => (painting.Frame, null);

    /// <summary>For a visual that asked to paint itself.</summary>
    internal virtual void Paint(SKCanvas canvas, Painting painting) { }
}
