using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>A thing as cards and lists show it: turned and seen from where it is known best.</summary>
public sealed record Portrait(string Name, Action<Modeler, Nation> Make, float Yaw = 0, float Pitch = 40, bool National = true)
{
    /// <summary>Windows show it as large as a hand.</summary>
    public bool IsLarge { get; init; } = National;

    public IEnumerable<(string Name, Nation Nation)> Names() => Nation.Names(Name, National);
}
