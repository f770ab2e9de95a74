using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>A thing as shown on cards and in lists: rotated and seen from its most recognisable side.</summary>
public sealed record Portrait(string Name, Action<Modeler, Nation> Make, float Yaw = 0, float Pitch = 40, bool National = true)
{
    /// <summary>Whether the portrait is drawn large enough for a whole window.</summary>
    public bool IsLarge { get; init; } = National;

    public IEnumerable<(string Name, Nation Nation)> Names() => Nation.Names(Name, National);
}
