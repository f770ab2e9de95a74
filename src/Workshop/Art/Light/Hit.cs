namespace Foothold.Workshop.Art.Light;

/// <summary>
/// What a ray hit. The triangle's number is negative if it hit nothing; U and V say where on the triangle, as the weights of its
/// second and third corner.
/// </summary>
public struct Hit
{
    public float Distance;
    public float U;
    public float V;
    public int Triangle;
}
