namespace Foothold.Stage;

/// <summary>The progress of some work, shown above the thing being worked on.</summary>
public sealed class Countdown : Component
{
    public Label Left { get; internal set; } = null!;
    public Bar Bar { get; internal set; } = null!;
}
