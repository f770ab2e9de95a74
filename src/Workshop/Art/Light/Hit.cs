namespace Foothold.Workshop.Art.Light;

/// <summary>What a ray hit; the triangle is negative if it hit nothing.</summary>
public struct Hit
{
    public float Distance;
    public float U;
    public float V;
    public int Triangle;
}
