namespace Foothold.Stage;

/// <summary>A picture in its original form, before its size on the screen is known.</summary>
public abstract record Picture(SKSize Size)
{
    /// <summary>Whether the picture points in the reading direction, and is mirrored with it.</summary>
    public bool FollowsReadingDirection { get; init; }

    /// <summary>Paints the picture into an area. Any thread may call this.</summary>
    public abstract void Paint(SKCanvas canvas, SKRect area);
}
