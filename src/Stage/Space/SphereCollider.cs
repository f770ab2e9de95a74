namespace Foothold.Stage;

/// <summary>A sphere. Its radius is scaled by the largest axis of the object's scale.</summary>
public sealed class SphereCollider : Collider
{
    public float Radius
    {
        get;
        set => Reshape(out field, value);
    } = 0.5f;

    private protected override Volume Measure(in Matrix4x4 place)
    {
        var scale = MathF.Max(
            Row(place.M11, place.M12, place.M13),
            MathF.Max(Row(place.M21, place.M22, place.M23), Row(place.M31, place.M32, place.M33))
        );
        return Volume.Ball(Vector3.Transform(Centre, place), Radius * MathF.Sqrt(scale));

        static float Row(float x, float y, float z) => x * x + y * y + z * z;
    }
}
