namespace Foothold.Stage;

/// <summary>Work under way, over the thing that it is done to.</summary>
public sealed class Countdown : Component
{
    public Label Left { get; internal set; } = null!;
    public Bar Bar { get; internal set; } = null!;
}
