namespace Foothold.Stage;

/// <summary>Everything that can be heard.</summary>
public sealed class Sounds(World world)
{
    internal void Step() => _ = world;
}
