namespace Foothold.Stage;

/// <summary>One painted piece of an icon, in a 96 by 96 box.</summary>
public sealed record Part(SKPath Path, SKColor Color, bool Raised = true)
{
    /// <summary>Calculated in the constructor: a path that calculates it later can't be read by two threads.</summary>
    public SKRect Bounds { get; } = Path.Bounds;
}
