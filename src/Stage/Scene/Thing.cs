namespace Foothold.Stage;

/// <summary>Scene objects and components. What is destroyed counts as none at once, wherever a reference to it is kept.</summary>
public abstract class Thing
{
    public bool IsDestroyed { get; internal set; }
}
