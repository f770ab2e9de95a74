namespace Foothold.Stage;

/// <summary>
/// Scene objects and components. Once destroyed, they immediately count as null wherever a reference to them is kept.
/// </summary>
public abstract class Thing
{
    public bool IsDestroyed { get; internal set; }
}
