using System.Reflection;
using System.Runtime.InteropServices;
using Foothold.Workshop.Art.Paint;
using Foothold.Workshop.Art.Shapes;
using Foothold.Workshop.Making;

namespace Foothold.Workshop.Art.Sprites;

/// <summary>A checksum that shows whether a model would still look the same, without drawing it.</summary>
static class MeshFingerprint
{
    /// <summary>A key for the shape alone: it is the same for models that only differ in their paint.</summary>
    public static string ShapeKey(this Mesh mesh)
    {
        using var fingerprint = new Fingerprint();
        foreach (var part in mesh.Movements.SelectMany(movement => movement.Steps).Prepend(mesh))
            fingerprint.Add<Triangle>(CollectionsMarshal.AsSpan(part.Triangles));
        return fingerprint.ToString();
    }

    public static Fingerprint Add(this Fingerprint fingerprint, Mesh mesh)
    {
        var numbers = new Dictionary<Material, int>(ReferenceEqualityComparer.Instance);
        int Number(Material paint)
        {
            if (numbers.TryGetValue(paint, out var number))
                return number;
            fingerprint
                .AddValue(paint.Colour)
                .AddValue(paint.Gloss)
                .AddValue(paint.Metal)
                .AddValue(paint.Wear)
                .AddValue(paint.Glow)
                .AddValue(paint.Leafy)
                .AddValue(paint.Pattern);
            return numbers[paint] = numbers.Count;
        }
        fingerprint.Add<Triangle>(CollectionsMarshal.AsSpan(mesh.Triangles)).Add<int>([.. mesh.Paints.Select(Number)]);
        foreach (var stencil in mesh.Stencils)
            fingerprint.Add([stencil.Transform]).Add<Vector2>(stencil.Outline).Add([Number(stencil.Paint)]);
        foreach (var (name, at) in mesh.Sockets)
            fingerprint.Add(name).Add([at]);
        foreach (var (clip, at) in mesh.Effects)
            fingerprint.Add(clip).Add([at]);
        foreach (var (seconds, steps) in mesh.Movements)
        foreach (var step in steps)
            fingerprint.Add([seconds]).Add(step);
        return fingerprint;
    }

    /// <summary>
    /// A pattern is a piece of code with the values passed to it. Here the code is identified by its name; its text counts as
    /// a source.
    /// </summary>
    static Fingerprint AddValue(this Fingerprint fingerprint, object? value)
    {
        if (value is Delegate code)
        {
            fingerprint.Add(code.Method.Name);
            foreach (
                var field in code.Target?.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic) ?? []
            )
                fingerprint.AddValue(field.GetValue(code.Target));
            return fingerprint;
        }
        if (value is Array many)
        {
            foreach (var one in many)
                fingerprint.AddValue(one);
            return fingerprint;
        }
        return fingerprint.Add(FormattableString.Invariant($"{value}"));
    }
}
