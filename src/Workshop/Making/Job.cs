namespace Foothold.Workshop.Making;

/// <summary>
/// Something that a maker makes. It is made again when its key changes, so the key has to cover everything the result depends
/// on: the input, and the sources that process it (<see cref="Fingerprint"/> helps). Several jobs run in parallel.
/// </summary>
public sealed record Job(string Name, Func<string> Key, Func<Product> Make)
{
    /// <summary>
    /// Whether the result depends only on the workshop's own code, not on any file. If the same build has already made it, there
    /// is no need to calculate the key.
    /// </summary>
    public bool IsPure { get; init; }

    /// <summary>Whether it needs hundreds of megabytes. Only a few such jobs run at a time.</summary>
    public bool IsBig { get; init; }

    /// <summary>Roughly how long a single core needs, to tell how much time is left.</summary>
    public double Seconds { get; init; } = 0.05;
}
