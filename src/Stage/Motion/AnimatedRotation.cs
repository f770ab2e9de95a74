namespace Foothold.Stage;

/// <summary>
/// The rotation of an object. Callers use degrees, it is stored as a quaternion, and a change is an axis whose length is the
/// angle in degrees: this takes the shortest turn to a given rotation, yet can also turn by more than a full circle.
/// </summary>
sealed class AnimatedRotation : Animated
{
    const float Degree = MathF.PI / 180;

    internal override Vector4 Read(Thing owner) => ((SceneObject)owner).LocalRotation.AsVector4();

    internal override void Write(Thing owner, Vector4 value) => ((SceneObject)owner).LocalRotation = value.AsQuaternion();

    internal override Vector4 ToStored(Vector4 value) => Angles.Turn(value.AsVector3()).AsVector4();

    internal override Vector4 Change(Vector4 from, Vector4 to)
    {
        var turn = Quaternion.Inverse(from.AsQuaternion()) * to.AsQuaternion();
        if (turn.W < 0)
            turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var sine = axis.Length();
        return sine < 1e-6f ? Vector4.Zero : new(axis * (2 * MathF.Atan2(sine, turn.W) / sine / Degree), 0);
    }

    internal override Vector4 Add(Vector4 value, Vector4 change)
    {
        var axis = change.AsVector3();
        var degrees = axis.Length();
        return degrees == 0
            ? value
            : Quaternion.Normalize(value.AsQuaternion() * Quaternion.CreateFromAxisAngle(axis / degrees, degrees * Degree)).AsVector4();
    }
}
