using Foothold.Workshop.Art.Paint;

namespace Foothold.Workshop.Art.Shapes;

/// <summary>
/// Adds shapes to a mesh. x and y lie on the ground, z is up, one unit is one cell.
/// At(...) gives a modeler for a joint: everything it builds moves with that joint.
/// </summary>
public sealed partial class Modeler
{
    readonly Mesh mesh;
    readonly Matrix4x4 transform;
    readonly Matrix4x4 normalTransform;
    readonly Func<Material, Material>? repaint;

    public Modeler(Mesh mesh)
        : this(mesh, Matrix4x4.Identity, null) { }

    Modeler(Mesh mesh, Matrix4x4 transform, Func<Material, Material>? repaint)
    {
        this.mesh = mesh;
        this.transform = transform;
        this.repaint = repaint;
        Matrix4x4.Invert(transform, out var inverse);
        normalTransform = Matrix4x4.Transpose(inverse);
    }

    public static Mesh Build(Action<Modeler> make)
    {
        var mesh = new Mesh();
        make(new Modeler(mesh));
        return mesh;
    }

    /// <summary>Angles in degrees: yaw turns about z, pitch lifts the nose (+x), roll turns about x.</summary>
    public Modeler At(float x, float y, float z = 0, float yaw = 0, float pitch = 0, float roll = 0, float scale = 1)
    {
        const float deg = MathF.PI / 180;
        return Within(Matrix4x4.CreateScale(scale) * Trig.Turn(roll * deg, -pitch * deg, yaw * deg) * Matrix4x4.CreateTranslation(x, y, z));
    }

    public Modeler Stretched(float x, float y, float z) => Within(Matrix4x4.CreateScale(x, y, z));

    /// <summary>Builds the same thing on the left (+y) and on the right (-y).</summary>
    public void BothSides(Action<Modeler> make)
    {
        make(this);
        make(Within(Matrix4x4.CreateScale(1, -1, 1)));
    }

    public void Repeat(int count, Vector3 step, Action<Modeler, int> make)
    {
        for (var i = 0; i < count; i++)
            make(Within(Matrix4x4.CreateTranslation(step * i)), i);
    }

    public void Around(int count, float radius, Action<Modeler, int> make, float from = 0, float sweep = 360)
    {
        for (var i = 0; i < count; i++)
        {
            var degrees = from + sweep * i / count;
            var angle = degrees * MathF.PI / 180;
            make(At(Trig.Cos(angle) * radius, Trig.Sin(angle) * radius, 0, degrees), i);
        }
    }

    /// <summary>Sprays an outline onto the surface that lies at height 0 of this joint.</summary>
    public void Stencil(Vector2[] outline, Material paint) => mesh.Stencils.Add(new(transform, outline, repaint?.Invoke(paint) ?? paint));

    public void Socket(string name, float x, float y, float z) => mesh.Sockets[name] = Vector3.Transform(new(x, y, z), transform);

    public void Effect(string clip, float x, float y, float z) => mesh.Effects.Add((clip, Vector3.Transform(new(x, y, z), transform)));

    /// <summary>
    /// A part that is always moving. It is built once for each step, given the progress of its cycle from 0 to 1.
    /// </summary>
    public void Moving(int steps, float seconds, Action<Modeler, float> make) =>
        mesh.Movements.Add(
            new(
                seconds,
                [
                    .. Enumerable
                        .Range(0, steps)
                        .Select(step =>
                        {
                            var part = new Mesh();
                            make(new(part, transform, repaint), step / (float)steps);
                            return part;
                        }),
                ]
            )
        );

    /// <summary>The position of a socket relative to this joint.</summary>
    public Vector3 Find(string socket) =>
        Matrix4x4.Invert(transform, out var inverse) ? Vector3.Transform(mesh.Sockets[socket], inverse) : default;

    public Modeler At(Vector3 at, float yaw = 0, float pitch = 0, float roll = 0) => At(at.X, at.Y, at.Z, yaw, pitch, roll);

    Modeler Within(Matrix4x4 local) => new(mesh, local * transform, repaint);

    /// <summary>A modeler that builds everything with another paint: soot, wear, one colour for all.</summary>
    public Modeler Repainted(Func<Material, Material> change)
    {
        var known = new Dictionary<Material, Material>(ReferenceEqualityComparer.Instance);
        return new(mesh, transform, paint => known.TryGetValue(paint, out var done) ? done : known[paint] = change(paint));
    }

    Corner MakeCorner(Vector3 at, Vector3 normal, Vector2 uv) =>
        new(Vector3.Transform(at, transform), Vector3.Normalize(Vector3.TransformNormal(normal, normalTransform)), uv);

    void Add(in Corner a, in Corner b, in Corner c, Material paint)
    {
        if (Vector3.Cross(b.At - a.At, c.At - a.At).LengthSquared() > 1e-14f)
        {
            mesh.Triangles.Add(new(a, b, c));
            mesh.Paints.Add(repaint?.Invoke(paint) ?? paint);
        }
    }

    void Add(in Corner a, in Corner b, in Corner c, in Corner d, Material paint)
    {
        Add(a, b, c, paint);
        Add(a, c, d, paint);
    }
}
