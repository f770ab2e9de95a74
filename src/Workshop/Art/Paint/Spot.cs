namespace Foothold.Workshop.Art.Paint;

/// <summary>Where on a part the light fell.</summary>
public readonly record struct Spot(Vector3 At, Vector3 Normal, Vector2 Uv);
