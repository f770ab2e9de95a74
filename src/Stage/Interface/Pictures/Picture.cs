namespace Foothold.Stage;

/// <summary>A picture in its original form, before its size on the screen is known.</summary>
public abstract record Picture(SKSize Size)
{
    /// <summary>Whether the picture points in the reading direction, and is mirrored with it.</summary>
    public bool FollowsReadingDirection { get; init; }

    /// <summary>The point of the picture that is at its object's position on a field: (0, 0) is the lower left, (1, 1) the upper right.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>How many of the picture's pixels are one unit on a field.</summary>
    public float PixelsPerUnit { get; init; } = SpritePage.Sharpest;

    /// <summary>Paints the picture into an area. Any thread may call this.</summary>
    public abstract void Paint(SKCanvas canvas, SKRect area);
}
