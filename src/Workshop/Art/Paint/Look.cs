namespace Foothold.Workshop.Art.Paint;

/// <summary>What a pattern may change: the colour, how glossy it is, and how the surface leans along u and v.</summary>
public struct Look
{
    public Vector3 Colour;
    public float Gloss;
    public Vector2 Tilt;
}
