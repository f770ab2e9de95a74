/*
 * Turns a box in the object's own coordinates into a world-space Volume, which the base class
 * keeps until the object moves or the box is reshaped.
 */
namespace Foothold.Stage;

public sealed class BoxCollider : Collider
{
    public Vector3 Size
    {
        get;
        set => Reshape(out field, value);
    } = Vector3.One;

    private protected override Volume Measure(in Matrix4x4 place)
    {
        Vector3 x = new(place.M11, place.M12, place.M13);
        Vector3 y = new(place.M21, place.M22, place.M23);
        Vector3 z = new(place.M31, place.M32, place.M33);
        Vector3 scale = new(x.Length(), y.Length(), z.Length());
        return new(
            Vector3.Transform(Centre, place),
            Unit(x, scale.X),
            Unit(y, scale.Y),
            Unit(z, scale.Z),
            Vector3.Abs(Size) * scale / 2,
            0
        );

        // An axis scaled to zero stays a zero vector, since dividing would give NaN.
        static Vector3 Unit(Vector3 axis, float length) => length == 0 ? axis : axis / length;
    }
}
