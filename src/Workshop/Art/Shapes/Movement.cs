namespace Foothold.Workshop.Art.Shapes;

/// <summary>A part that goes round and round: how long one round takes, and how the part looks at each of its steps.</summary>
public sealed record Movement(float Seconds, Mesh[] Steps);
