namespace Foothold.Stage;

/// <summary>The box along the world's axes that something fits into.</summary>
public readonly record struct Bounds(Vector3 Low, Vector3 High);
