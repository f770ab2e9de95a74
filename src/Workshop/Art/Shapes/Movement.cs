namespace Foothold.Workshop.Art.Shapes;

/// <summary>A part with a cyclic movement: the length of a cycle, and its shape at each step.</summary>
public sealed record Movement(float Seconds, Mesh[] Steps);
