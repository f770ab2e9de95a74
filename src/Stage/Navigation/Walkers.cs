namespace Foothold.Stage;

/// <summary>Everybody who finds a way over the field.</summary>
public sealed class Walkers(World world)
{
    internal void Step(float seconds) => _ = world;
}
