namespace Foothold.Workshop.Making;

/// <summary>
/// One piece of work. It is done again when its key changes, so the key stands for everything that the result depends on:
/// what goes in, and the sources that make it (<see cref="Fingerprint"/> helps). Works run side by side.
/// </summary>
public sealed record Work(string Name, Func<string> Key, Func<Product> Make);
