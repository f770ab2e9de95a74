namespace Foothold.Stage;

/// <summary>
/// The room that a text has and how it uses it. What is too long shrinks to 70 percent, but never below the smallest size of all.
/// </summary>
public sealed record Fit
{
    public static readonly Fit Free = new();

    public float Width { get; init; } = float.PositiveInfinity;
    public float Height { get; init; } = float.PositiveInfinity;
    public Align Align { get; init; }
    public Wrap Wrap { get; init; }

    /// <summary>Off while somebody types: size and line ends then stay as they come.</summary>
    public bool Shrinks { get; init; } = true;

    /// <summary>Whether tags count; else they are text, too.</summary>
    public bool Markup { get; init; } = true;
}
