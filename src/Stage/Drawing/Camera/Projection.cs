namespace Foothold.Stage;

/// <summary>
/// Converts positions to pixels, using values calculated once per picture. Pixels count from the upper left corner of the
/// screen.
/// </summary>
readonly struct Projection
{
    /// <summary>The viewing direction for which all pictures are painted.</summary>
    public static readonly Projection Default = new(Vector3.Zero, Angles.Turn(Camera.DefaultAngles), Vector2.Zero, 1);

    const float MinDepth = 0.1f;
    readonly Vector3 from;
    readonly Vector3 right;
    readonly Vector3 up;
    readonly Vector3 forward;
    readonly Vector2 middle;
    readonly float pixelsPerUnit;
    readonly bool perspective;

    /// <param name="pixelsPerUnit">The scale of the picture; with perspective, that at a distance of one unit.</param>
    public Projection(Vector3 from, Quaternion rotation, Vector2 middle, float pixelsPerUnit, bool perspective = false)
    {
        this.from = from;
        this.middle = middle;
        this.pixelsPerUnit = pixelsPerUnit;
        this.perspective = perspective;
        right = Vector3.Transform(Vector3.UnitX, rotation);
        up = Vector3.Transform(Vector3.UnitY, rotation);
        forward = Vector3.Transform(Vector3.UnitZ, rotation);
    }

    public bool IsFlat => !perspective;
    public Vector3 Right => right;
    public Vector3 Up => up;

    /// <summary>The distance of a place: farther things are painted first.</summary>
    public float Depth(Vector3 at) => Vector3.Dot(at - from, forward);

    public bool IsBehind(float depth) => perspective && depth < MinDepth;

    /// <summary>How many pixels one unit takes up on the screen.</summary>
    public float Scale(float depth) => perspective ? pixelsPerUnit / MathF.Max(MinDepth, depth) : pixelsPerUnit;

    public Vector2 ToPixels(Vector3 at) => ToPixels(at, Scale(Depth(at)));

    public Vector2 ToPixels(Vector3 at, float scale)
    {
        var direction = at - from;
        return middle + new Vector2(Vector3.Dot(direction, right), -Vector3.Dot(direction, up)) * scale;
    }

    /// <summary>The screen direction in which something points; 0 is right, and angles increase clockwise.</summary>
    public float Angle(Vector3 at, Vector3 direction)
    {
        var seen = perspective ? ToPixels(at + direction) - ToPixels(at) : new(Vector3.Dot(direction, right), -Vector3.Dot(direction, up));
        return MathF.Atan2(seen.Y, seen.X);
    }

    /// <summary>Converts places on the ground to pixels. The matrix's x is the ground's x, and its y is the ground's z.</summary>
    public SKMatrix Ground
    {
        get
        {
            Vector3 x = new(right.X, -up.X, forward.X);
            Vector3 z = new(right.Z, -up.Z, forward.Z);
            var zero = new Vector3(-Vector3.Dot(from, right), Vector3.Dot(from, up), -Vector3.Dot(from, forward));
            if (!perspective)
                return new(
                    x.X * pixelsPerUnit,
                    z.X * pixelsPerUnit,
                    zero.X * pixelsPerUnit + middle.X,
                    x.Y * pixelsPerUnit,
                    z.Y * pixelsPerUnit,
                    zero.Y * pixelsPerUnit + middle.Y,
                    0,
                    0,
                    1
                );
            return new(
                x.X * pixelsPerUnit + middle.X * x.Z,
                z.X * pixelsPerUnit + middle.X * z.Z,
                zero.X * pixelsPerUnit + middle.X * zero.Z,
                x.Y * pixelsPerUnit + middle.Y * x.Z,
                z.Y * pixelsPerUnit + middle.Y * z.Z,
                zero.Y * pixelsPerUnit + middle.Y * zero.Z,
                x.Z,
                z.Z,
                zero.Z
            );
        }
    }

    /// <summary>
    /// The same view moved by less than a pixel, so that the world only moves by whole pixels: things at rest look the same
    /// while the camera glides over them.
    /// </summary>
    public Projection OnWholePixels()
    {
        if (perspective)
            return this;
        var zero = ToPixels(Vector3.Zero);
        return new(this, middle + new Vector2(MathF.Round(zero.X), MathF.Round(zero.Y)) - zero);
    }

    Projection(in Projection other, Vector2 middle)
    {
        this = other;
        this.middle = middle;
    }
}
