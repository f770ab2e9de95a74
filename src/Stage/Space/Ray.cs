/*
 * Describes a half-line and finds where it crosses the plane Y = 0.
 */
namespace Foothold.Stage;

public readonly record struct Ray(Vector3 From, Vector3 Direction)
{
    /// <summary>Where the ray meets the ground.</summary>
    public Vector3? OnGround()
    {
        if (Direction.Y == 0)
            return null;
        // From height 10 with Direction.Y = -2, this is 5.
        var way = -From.Y / Direction.Y;
        return way < 0 ? null : From + Direction * way;
    }
}
