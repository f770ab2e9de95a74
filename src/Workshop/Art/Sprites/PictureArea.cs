namespace Foothold.Workshop.Art.Sprites;

/// <summary>The area covered by a picture on the screen, in pixels relative to the model's position.</summary>
readonly record struct PictureArea(int Left, int Top, int Width, int Height, float Scale)
{
    public static PictureArea Around(IEnumerable<Vector2> points, float pixelsPerUnit)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var point in points)
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        int left = (int)MathF.Floor(min.X * pixelsPerUnit) - 2;
        int top = (int)MathF.Floor(min.Y * pixelsPerUnit) - 2;
        return new(
            left,
            top,
            (int)MathF.Ceiling(max.X * pixelsPerUnit) + 2 - left,
            (int)MathF.Ceiling(max.Y * pixelsPerUnit) + 2 - top,
            pixelsPerUnit
        );
    }

    public Picture Blank() => new(Width, Height, new uint[Width * Height], new(-Left, -Top));
}
