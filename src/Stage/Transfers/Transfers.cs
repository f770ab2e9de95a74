namespace Foothold.Stage;

/// <summary>Requests under way. Their answers are handed over between frames, in the order in which the requests were made.</summary>
public sealed class Transfers(World world)
{
    internal void HandOver() => _ = world;
}
