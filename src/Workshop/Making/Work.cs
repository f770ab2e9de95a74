namespace Foothold.Workshop.Making;

/// <summary>
/// One piece of work. It is repeated when its key changes, so the key has to cover everything the result depends on: the
/// input, and the sources that process it (<see cref="Fingerprint"/> helps). Several run in parallel.
/// </summary>
public sealed record Work(string Name, Func<string> Key, Func<Product> Make)
{
    /// <summary>
    /// It depends only on the workshop's own code, not on any file. If the same build has already made it, there is no need to
    /// calculate the key.
    /// </summary>
    public bool IsPure { get; init; }
}
