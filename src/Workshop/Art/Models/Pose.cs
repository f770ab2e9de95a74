using Foothold.Workshop.Art.Light;
using Foothold.Workshop.Art.Shapes;

namespace Foothold.Workshop.Art.Models;

/// <summary>One pose of a thing. Its name is appended to that of the thing; the main pose has none.</summary>
public sealed record Pose(string Name, Action<Modeler, Nation> Make, Views Views = Views.Still)
{
    public float Pitch { get; init; } = Camera.PitchDegrees;
    public float PixelsPerUnit { get; init; } = 64;

    /// <summary>For things that can be shot at: how many holes they have at half health.</summary>
    public int Holes { get; init; }

    /// <summary>Whether the pose is only drawn for every second heading; neighbouring ones share the picture.</summary>
    public bool Sparse { get; init; }

    /// <summary>The name of its picture, for a given thing.</summary>
    public string NameFor(string thing) => Name == "" ? thing : $"{thing}-{Name}";
}
