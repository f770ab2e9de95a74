namespace Foothold.Stage;

/// <summary>What is where: rays, spheres and boxes against the colliders of a world, and triggers that notice who comes and goes.</summary>
public sealed class Space(World world)
{
    internal void Step() => _ = world;
}
