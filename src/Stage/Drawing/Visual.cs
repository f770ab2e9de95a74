namespace Foothold.Stage;

/// <summary>Something visible to cameras while it is active.</summary>
public abstract class Visual : Component
{
    private protected Visual() { }

    /// <summary>The visual's index in the camera system; negative if it isn't in there.</summary>
    internal int Index = -1;

    /// <summary>The layer in which it is painted.</summary>
    public Tier Tier { get; set; } = Tier.Standing;

    /// <summary>
    /// Moves it towards the viewer relative to its neighbours: in hundredths of a unit if it stands or flies, so that a gun
    /// covers its hull and a flash the gun; flat things are sorted by this number alone.
    /// </summary>
    public int Order { get; set; }

    protected override void OnEnabled()
    {
        // On the interface it is drawn by a showcase, not by a camera
        if (Object.GetInParents<Canvas>() is null)
            World.CameraSystem.Add(this);
    }

    protected override void OnDisabled() => World.CameraSystem.Remove(this);

    /// <summary>Adds everything visible to a painting. This must not change the world.</summary>
    internal abstract void Show(Painting painting);

    /// <summary>
    /// The area covered by a visual that paints itself, and a number that stays the same as long as its look does; null if that
    /// isn't known.
    /// </summary>
    internal virtual (SKRect Place, ulong? Look) Look(Painting painting) => (painting.Frame, null);

    /// <summary>Paints the visual, if Show has added it to the painting.</summary>
    internal virtual void Paint(SKCanvas canvas, Painting painting) { }
}
