/*
 * Holds the world-space shape that colliders and queries share, and tests it against rays and
 * other volumes. Bounds gives a cheap box for ruling out pairs before Touches does the exact test.
 * Most of the work happens in the volume's own axes: Inside converts a vector to them, after which
 * the box is axis-aligned. Balls take shorter paths, chosen by a zero half size.
 */
namespace Foothold.Stage;

/// <summary>A rounded box with any rotation. Without an extent it is a sphere, without rounding a plain box.</summary>
readonly struct Volume(Vector3 centre, Vector3 x, Vector3 y, Vector3 z, Vector3 half, float rounding)
{
    readonly Vector3 centre = centre;
    readonly Vector3 x = x;
    readonly Vector3 y = y;
    readonly Vector3 z = z;
    readonly Vector3 half = half;
    readonly float rounding = rounding;

    public static Volume Ball(Vector3 centre, float radius) =>
        new(centre, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, Vector3.Zero, radius);

    public static Volume Box(Vector3 centre, Vector3 half, Quaternion turned) =>
        new(
            centre,
            Vector3.Transform(Vector3.UnitX, turned),
            Vector3.Transform(Vector3.UnitY, turned),
            Vector3.Transform(Vector3.UnitZ, turned),
            half,
            0
        );

    public Bounds Bounds
    {
        get
        {
            // Each axis adds its share to each world direction. A box with half size 1 on all
            // sides, turned by 45 degrees about Y, reaches about 1.41 along X and Z.
            var reach = Vector3.Abs(x) * half.X + Vector3.Abs(y) * half.Y + Vector3.Abs(z) * half.Z + new Vector3(rounding);
            return new(centre - reach, centre + reach);
        }
    }

    bool IsBall => half == Vector3.Zero;

    public bool Touches(in Volume other)
    {
        if (other.IsBall)
            return Reaches(other.centre, other.rounding);
        if (IsBall)
            return other.Reaches(centre, rounding);
        // Parallel edges give a zero cross product. Both sides of the comparison in IsApart are
        // then 0, so it reports no gap and the other directions decide.
        return !IsApart(other, x)
            && !IsApart(other, y)
            && !IsApart(other, z)
            && !IsApart(other, other.x)
            && !IsApart(other, other.y)
            && !IsApart(other, other.z)
            && !IsApart(other, Vector3.Cross(x, other.x))
            && !IsApart(other, Vector3.Cross(x, other.y))
            && !IsApart(other, Vector3.Cross(x, other.z))
            && !IsApart(other, Vector3.Cross(y, other.x))
            && !IsApart(other, Vector3.Cross(y, other.y))
            && !IsApart(other, Vector3.Cross(y, other.z))
            && !IsApart(other, Vector3.Cross(z, other.x))
            && !IsApart(other, Vector3.Cross(z, other.y))
            && !IsApart(other, Vector3.Cross(z, other.z));
    }

    /// <summary>The distance along the ray at which it is hit, if at all; 0 from inside.</summary>
    public float? Meets(Ray ray)
    {
        var from = Inside(ray.From - centre);
        if (IsBall)
        {
            // The ray's direction must have length 1 here. With a ball of radius 2 centred 5
            // straight ahead, nearest is 5 and depth, the square of half the chord, is 4, so the
            // hit is at 3.
            var nearest = -Vector3.Dot(ray.From - centre, ray.Direction);
            var depth = rounding * rounding - (from.LengthSquared() - nearest * nearest);
            if (depth < 0 || nearest + MathF.Sqrt(depth) < 0)
                return null;
            return MathF.Max(0, nearest - MathF.Sqrt(depth));
        }
        var direction = Inside(ray.Direction);
        // Starting at 0 makes a ray from inside report 0, and rules out a box that lies wholly
        // behind.
        float enters = 0;
        float leaves = float.MaxValue;
        for (var axis = 0; axis < 3; axis++)
        {
            // A ray parallel to these two sides never crosses them, so it must already be between
            // them.
            if (direction[axis] == 0)
            {
                if (MathF.Abs(from[axis]) > half[axis])
                    return null;
                continue;
            }
            float one = (-half[axis] - from[axis]) / direction[axis];
            float two = (half[axis] - from[axis]) / direction[axis];
            enters = MathF.Max(enters, MathF.Min(one, two));
            leaves = MathF.Min(leaves, MathF.Max(one, two));
        }
        return enters <= leaves ? enters : null;
    }

    Vector3 Inside(Vector3 direction) => new(Vector3.Dot(direction, x), Vector3.Dot(direction, y), Vector3.Dot(direction, z));

    bool Reaches(Vector3 position, float radius)
    {
        // What is left is the offset past the sides, zero on axes where the position is within
        // them. With half size 1 and an offset of (4, 5, 0) it is (3, 4, 0), so a radius of 5 just
        // touches.
        var beyond = Vector3.Max(Vector3.Abs(Inside(position - centre)) - half, Vector3.Zero);
        return beyond.LengthSquared() <= (radius + rounding) * (radius + rounding);
    }

    /// <summary>
    /// Whether there is a gap between the two volumes along a direction. Two boxes overlap unless there is a gap along one of
    /// their sides, or along a cross product of two of them.
    /// </summary>
    bool IsApart(in Volume other, Vector3 along) =>
        MathF.Abs(Vector3.Dot(other.centre - centre, along)) > Extent(along) + other.Extent(along);

    /// <summary>
    /// The result grows with the length of the direction, as does the centre distance it is
    /// compared with, so the direction needn't be normalized.
    /// </summary>
    float Extent(Vector3 along)
    {
        var seen = Vector3.Abs(Inside(along));
        return Vector3.Dot(seen, half);
    }
}
