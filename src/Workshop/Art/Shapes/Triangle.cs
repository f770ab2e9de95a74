namespace Foothold.Workshop.Art.Shapes;

public readonly record struct Triangle(Corner A, Corner B, Corner C);
