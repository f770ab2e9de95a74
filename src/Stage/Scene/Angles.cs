namespace Foothold.Stage;

/// <summary>Rotations in degrees.</summary>
public static class Angles
{
    const float Degree = MathF.PI / 180;

    public static Quaternion Turn(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Vector3 Of(Quaternion q)
    {
        var tip = 2 * (q.W * q.X - q.Y * q.Z);
        // When looking straight up or down, yaw and roll are the same: treat everything as yaw
        if (MathF.Abs(tip) > 0.99999f)
            return new(MathF.CopySign(90, tip), 2 * MathF.Atan2(q.Y, q.W) / Degree, 0);
        return new Vector3(
                MathF.Asin(tip),
                MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
                MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z))
            ) / Degree;
    }

    /// <summary>The rotation that looks along a direction.</summary>
    public static Quaternion Towards(Vector3 direction) =>
        direction == Vector3.Zero
            ? Quaternion.Identity
            : Quaternion.CreateFromYawPitchRoll(
                MathF.Atan2(direction.X, direction.Z),
                -MathF.Atan2(direction.Y, new Vector2(direction.X, direction.Z).Length()),
                0
            );
}
