namespace Foothold.Workshop.Art.Shapes;

/// <summary>
/// One corner of a triangle. Normals are kept at unit length per corner: where two neighbours differ, the blended normal gets
/// shorter, and the shader reads that as "this is a worn edge".
/// </summary>
public readonly record struct Corner(Vector3 At, Vector3 Normal, Vector2 Uv);
