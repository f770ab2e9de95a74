namespace Foothold.Workshop.Making;

/// <summary>
/// One piece of work. It is done again when its key changes, so the key stands for everything that the result depends on:
/// what goes in, and the sources that make it (<see cref="Fingerprint"/> helps). Works run side by side.
/// </summary>
public sealed record Work(string Name, Func<string> Key, Func<Product> Make)
{
    /// <summary>
    /// Nothing but the workshop's own code goes in, no file. As long as the workshop is the one that made it, there is no need to
    /// work out the key.
    /// </summary>
    public bool IsPure { get; init; }
}
