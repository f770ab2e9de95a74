namespace Foothold.Stage;

/// <summary>A way over the field as it was when somebody asked for it.</summary>
/// <param name="Corners">Where it turns, and its end.</param>
/// <param name="Length">From the start to the end.</param>
/// <param name="IsWhole">It leads to the place itself, not only near it.</param>
public sealed record Route(IReadOnlyList<Vector3> Corners, float Length, bool IsWhole);
