namespace Foothold.Stage;

/// <summary>All value animations under way.</summary>
public sealed class Tweens(World world)
{
    internal void Step() => _ = world;
}
