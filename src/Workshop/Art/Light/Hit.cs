namespace Foothold.Workshop.Art.Light;

/// <summary>What a ray met; the triangle is below zero if it met nothing.</summary>
public struct Hit
{
    public float Distance;
    public float U;
    public float V;
    public int Triangle;
}
