namespace Foothold.Workshop.Art.Paint;

/// <summary>What a pattern can change: the colour, the gloss, and the slope of the surface along u and v.</summary>
public struct Look
{
    public Vector3 Colour;
    public float Gloss;
    public Vector2 Tilt;
}
