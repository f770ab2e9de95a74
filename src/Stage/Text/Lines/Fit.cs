namespace Foothold.Stage;

/// <summary>
/// The space available to a text, and how it is used. Text that is too long shrinks to 70 percent, but never below the
/// smallest text size.
/// </summary>
public sealed record Fit
{
    public static readonly Fit Free = new();

    public float Width { get; init; } = float.PositiveInfinity;
    public float Height { get; init; } = float.PositiveInfinity;
    public Align Align { get; init; }
    public Wrap Wrap { get; init; }

    /// <summary>Whether long text shrinks. Turn it off while somebody is typing: size and line breaks then stay as they are.</summary>
    public bool Shrinks { get; init; } = true;

    /// <summary>Whether tags are interpreted; otherwise they are shown as text.</summary>
    public bool Markup { get; init; } = true;
}
