namespace Foothold.Stage;

/// <summary>
/// Looks at the world from its object's position and rotation. Usually it is turned 45 degrees, looks down at 48 degrees and
/// is orthographic. Screen positions are in pixels from the lower left corner.
/// </summary>
public sealed class Camera : Component
{
    public static readonly Vector3 DefaultAngles = new(48, 45, 0);

    /// <summary>Half the height of an orthographic picture, in units.</summary>
    public float Size { get; set; } = 15;

    public bool Perspective { get; set; }

    /// <summary>The vertical angle of view with perspective, in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>The layers that this camera sees.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    /// <summary>The part of the screen that the picture fills, as fractions.</summary>
    public Area Part { get; set; } = new(0, 0, 1, 1);

    public Area Pixels =>
        new(Part.X * World.ScreenSize.X, Part.Y * World.ScreenSize.Y, Part.Width * World.ScreenSize.X, Part.Height * World.ScreenSize.Y);

    /// <summary>How many pixels one unit takes up on the screen, at the distance of the given place.</summary>
    public float PixelsPerUnit(Vector3 at) => Projection.Scale(Depth(at));

    public Vector2 ToScreen(Vector3 at)
    {
        var seen = Projection.ToPixels(at);
        return new(seen.X, World.ScreenSize.Y - seen.Y);
    }

    /// <summary>Whether something that extends this far from its position, in units, may be in the picture.</summary>
    public bool Sees(Vector3 at, float reach)
    {
        var seen = ToScreen(at);
        var far = reach * PixelsPerUnit(at);
        var part = Pixels;
        return seen.X + far > part.X && seen.X - far < part.Right && seen.Y + far > part.Y && seen.Y - far < part.Top;
    }

    /// <summary>The distance of a place from the camera. Farther things are drawn first.</summary>
    public float Depth(Vector3 at) => Projection.Depth(at);

    public Ray RayFrom(Vector2 screen)
    {
        var seen = (screen - Pixels.Middle) / (Pixels.Height / 2);
        var (from, direction) = Perspective
            ? (Vector3.Zero, Vector3.Normalize(new(seen * Slope, 1)))
            : (new Vector3(seen * Size, 0), Vector3.UnitZ);
        return new(Object.Position + Vector3.Transform(from, Object.Rotation), Vector3.Transform(direction, Object.Rotation));
    }

    /// <summary>The place on the ground under a place on the screen.</summary>
    public Vector3? GroundAt(Vector2 screen) => RayFrom(screen).OnGround();

    internal Projection Projection
    {
        get
        {
            var part = Pixels;
            var middle = Pixels.Middle;
            return new(
                Object.Position,
                Object.Rotation,
                new(middle.X, World.ScreenSize.Y - middle.Y),
                part.Height / 2 / (Perspective ? Slope : Size),
                Perspective
            );
        }
    }

    float Slope => MathF.Tan(FieldOfView * MathF.PI / 360);

    protected override void OnEnabled() => World.CameraSystem.Add(this);

    protected override void OnDisabled() => World.CameraSystem.Remove(this);
}
